/*
 * Indexes a location's sector templates by name and by shape, and picks one at random for a cell
 * while trying not to repeat its neighbours. The constructor sorts each shape's list heaviest
 * first, and Choose relies on that order. Require looks up the shape of each cell in a layout, so
 * calling it first reveals a missing one before Choose needs it.
 */
#include "world/map/SectorTemplates.h"

#include <algorithm>

#include "core/collections/RandomItem.h"
#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "world/map/MapPreset.h"

namespace Vrumble {

SectorTemplates::SectorTemplates(const LocationData& data) : priority(data.Priority()) {
    for (const SceneObject* object : data.LoadSectorTemplates()) {
        auto* sector = object->Get<Sector>();
        if (!sector) continue;
        // A later template of the same name replaces the earlier one here, while both stay in
        // byType.
        byName.insert_or_assign(sector->Name(), sector);
        byType[sector->Type()].push_back(sector);
    }
    for (auto& [type, sectors] : byType)
        std::ranges::stable_sort(sectors, [](const Sector* a, const Sector* b) { return a->CompareTo(*b) < 0; });
}

const std::vector<Sector*>& SectorTemplates::OfType(SectorType type) const {
    if (const auto found = byType.find(type); found != byType.end()) return found->second;
    const auto nameOf = [](SectorType type) { return TypeOf<SectorType>().ValueName(int(type)); };
    std::string known;
    for (const auto& [other, sectors] : byType)
        known += (known.empty() ? "" : ", ") + ("<color=green>" + nameOf(other) + "</color>");
    throw InvalidOperationError("No sector template of type <color=red>" + nameOf(type) +
                                "</color>\nTypes with templates: " + known);
}

void SectorTemplates::Require(const MapPreset& layout) const {
    for (int col = 0; col < layout.Size().col; ++col)
        for (int row = 0; row < layout.Size().row; ++row) OfType(layout.GetCellType({col, row}));
}

Sector& SectorTemplates::Choose(SectorType type, const std::array<SectorInfo, Cell::DIR_COUNT>& neighbours) {
    const std::vector<Sector*>& sectors = OfType(type);
    const auto isRepeated = [&](const Sector* sector) {
        return std::ranges::any_of(neighbours,
                                   [=](const SectorInfo& info) { return info.id.Name() == sector->Name(); });
    };

    // The threshold lies between 0 and the heaviest weight, so the front sector passes and there
    // is a candidate to pick. With weights 4 and 1, a draw of 3 keeps only the first and a draw of
    // 0.5 keeps both.
    const float leastWeight = Random::Shared().Real(0, sectors.front()->Weight());
    candidates.clear();
    std::ranges::copy_if(sectors, std::back_inserter(candidates),
                         [=](const Sector* sector) { return sector->Weight() >= leastWeight; });
    Sector* const pick = GetRandomItem(candidates);
    if (!isRepeated(pick)) return *pick;

    // Repeats leave the candidates first. If none remain, LessDuplicates also admits templates
    // below the threshold; when that yields nothing either, the repeated pick stands.
    std::erase_if(candidates, isRepeated);
    if (candidates.empty() && priority == SelectionPriority::LessDuplicates)
        std::ranges::remove_copy_if(sectors, std::back_inserter(candidates), isRepeated);
    return candidates.empty() ? *pick : *GetRandomItem(candidates);
}

}  // namespace Vrumble
