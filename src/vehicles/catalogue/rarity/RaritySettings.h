#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "core/settings/ScriptableSettings.h"

namespace Vrumble {

class Rarity;

/// All rarities, from the lowest to the highest. The first one stands in wherever none is given.
class RaritySettings final : public ScriptableSettings<RaritySettings> {
    DECLARE_TYPE(RaritySettings)

public:
    const std::vector<Handle<Rarity>>& RarityGroups() const { return rarityGroups; }

    /// Finds a rarity by its asset's name. Null only when there are no rarities at all.
    Rarity* FromName(std::string_view name) const;
    static Rarity* GetDefault();
    static std::vector<std::string> GetRarityNames();

    /// The rarities above this one, the nearest first.
    std::vector<Rarity*> GetAlternativesToUp(const Rarity& mismatch) const;
    std::vector<Rarity*> GetAlternativesToUp(std::string_view mismatch) const;
    /// Where to look when there is nothing left of one rarity: first upwards, then downwards, and last what the
    /// predicate has refused. The lowest one only counts where nothing is above: then the answer is all of them.
    std::vector<Rarity*> GetAlternatives(const Rarity& mismatch,
                                         const std::function<bool(const Rarity&)>& predicate) const;

    void OnLoad() override;

private:
    std::vector<Handle<Rarity>> rarityGroups;
};

}  // namespace Vrumble
