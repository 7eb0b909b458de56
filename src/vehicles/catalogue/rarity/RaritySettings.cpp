/*
 * Numbers the rarities by their place in the list and answers which others can stand in for one.
 * The searches use a rarity's id as an index into the list, which holds because OnLoad gives out
 * both alike.
 */
#include "vehicles/catalogue/rarity/RaritySettings.h"

#include "core/logs/Log.h"
#include "engine/base/Format.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(RaritySettings, BASES(ScriptableSettings<RaritySettings>) FIELDS(rarityGroups))

void RaritySettings::OnLoad() {
    int id = 0;
    for (Rarity* rarity : rarityGroups) {
        if (rarity) rarity->InitId(id);
        // An empty slot uses up a number, too; otherwise the ids after it would no longer match
        // their indices.
        ++id;
    }
}

Rarity* RaritySettings::FromName(std::string_view name) const {
    for (Rarity* rarity : rarityGroups)
        if (rarity && rarity->Name() == name) return rarity;
    return rarityGroups.empty() ? nullptr : rarityGroups.front().Get();
}

Rarity* RaritySettings::GetDefault() {
    const auto& groups = Current().rarityGroups;
    return groups.empty() ? nullptr : groups.front().Get();
}

std::vector<std::string> RaritySettings::GetRarityNames() {
    std::vector<std::string> names;
    // An empty slot gives an empty name, which keeps each name at its rarity's index.
    for (const Rarity* rarity : Current().rarityGroups) names.push_back(rarity ? rarity->Name() : "");
    return names;
}

std::vector<Rarity*> RaritySettings::GetAlternativesToUp(const Rarity& mismatch) const {
    const int first = mismatch.RarityId() + 1;
    // The highest rarity has nothing above it and gets an empty list.
    if (first < 0 || first >= int(rarityGroups.size())) return {};
    return {rarityGroups.begin() + first, rarityGroups.end()};
}

std::vector<Rarity*> RaritySettings::GetAlternativesToUp(std::string_view mismatch) const {
    const Rarity* rarity = FromName(mismatch);
    return rarity ? GetAlternativesToUp(*rarity) : std::vector<Rarity*>();
}

std::vector<Rarity*> RaritySettings::GetAlternatives(const Rarity& mismatch,
                                                     const std::function<bool(const Rarity&)>& predicate) const {
    const int count = int(rarityGroups.size()), start = mismatch.RarityId() + 1;
    // For the highest rarity the start is past the end, so the whole list comes back in its own
    // order and the predicate isn't asked.
    if (start < 0 || start >= count) {
        Console::Error(Format("rarity id {0} is invalid ({1})", start, mismatch.Name()));
        return {rarityGroups.begin(), rarityGroups.end()};
    }

    std::vector<Rarity*> result, refused;
    const auto visit = [&](int i) {
        Rarity* rarity = rarityGroups[i];
        (rarity && predicate(*rarity) ? result : refused).push_back(rarity);
    };
    for (int i = start; i < count; ++i) visit(i);
    // The start is one above the mismatch, so two less is the one just below it. With five
    // rarities and a mismatch of id 2, the visits are 3, 4, 1; if 3 is refused, the result is 4,
    // 1, 3. Empty slots count as refused.
    for (int i = start - 2; i >= 1; --i) visit(i);
    result.insert(result.end(), refused.begin(), refused.end());
    return result;
}

}  // namespace Vrumble
