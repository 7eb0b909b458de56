#pragma once

#include <array>
#include <map>
#include <unordered_map>
#include <vector>

#include "engine/scene/Handle.h"
#include "world/locations/LocationData.h"
#include "world/map/Sector.h"
#include "world/map/SectorInfo.h"

namespace Vrumble {

class MapPreset;

/// The sector templates of a location, by name and by shape.
class SectorTemplates {
public:
    SectorTemplates() = default;
    explicit SectorTemplates(const LocationData& data);

    /// Makes it known by its name only, so that nothing chooses it.
    void AddStartSector(Sector& sector) { byName.try_emplace(sector.Name(), &sector); }
    Sector& Get(SectorId name) const { return *byName.at(name); }

    /// Raises InvalidOperationError, with the shape's name, when the layout needs a shape that no template has.
    void Require(const MapPreset& layout) const;

    /// The heavier the likelier, and one that no neighbour has, if possible.
    Sector& Choose(SectorType type, const std::array<SectorInfo, Cell::DIR_COUNT>& neighbours);

private:
    const std::vector<Sector*>& OfType(SectorType type) const;

    SelectionPriority priority = SelectionPriority::LessDuplicates;
    std::unordered_map<SectorId, Handle<Sector>> byName;
    std::map<SectorType, std::vector<Sector*>> byType;  ///< heaviest first
    std::vector<Sector*> candidates;                    ///< of one choice; kept to save its memory
};

}  // namespace Vrumble
