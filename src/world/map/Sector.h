#pragma once

#include <optional>
#include <string>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Event.h"
#include "world/map/BorderBlock.h"
#include "world/map/ConnectableInfo.h"

namespace Vrumble {

enum class Occurrence { Frequent, Rare, VeryRare, Unique };
ENUM_NAMES(Occurrence, Frequent, Rare, VeryRare, Unique)

/// Makes a template a sector: one square of the district. Its borders say where it fits.
class Sector : public DisposableBehaviour {
    DECLARE_TYPE(Sector)

public:
    /// Says which template this is a copy of.
    void Init(std::string originalName) { this->originalName = std::move(originalName); }
    const std::string& OriginalName() const { return originalName; }

    const BorderBlock& Borders() const { return borders; }
    /// How often it is chosen, compared with others of its shape.
    float Weight() const { return weight; }
    /// Whether it looks the same after every turn that keeps its openings in place.
    bool Symmetric() const { return _symmetric; }
    Vrumble::Occurrence GetOccurrence() const { return occurrence; }

    /// The shape that its borders make.
    const ConnectableInfo& Info() const;
    SectorType Type() const { return Info().type; }
    /// How far the shape is turned in the template itself.
    int BaseCorner() const { return Info().corner; }
    bool IsRoad() const { return borders.HasConnectable(Border::Road); }
    std::optional<int> GetCorner(const SectorJunction& junction) const { return borders.GetCorner(junction); }
    /// Reads the shape from the borders again.
    void InitializeType();

    /// Negative when this one is heavier and so comes first.
    float CompareTo(const Sector& other) const { return other.weight - weight; }

    /// Raised when the player has left it behind, just before it goes.
    Event<>& Degenerating() { return degenerating; }
    /// Takes it out of the district. Does nothing to a template.
    void Degenerate();

private:
    Vrumble::Occurrence occurrence = Occurrence::Frequent;
    bool _symmetric = false;
    BorderBlock borders;
    float weight = 1;

    std::string originalName;
    mutable std::optional<ConnectableInfo> info;
    Event<> degenerating;
};

}  // namespace Vrumble
