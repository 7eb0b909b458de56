#pragma once

#include <string>

#include "economy/assets/NamedRewardAsset.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"

namespace Vrumble {

/// The levels of the rewards that have a name.
class LeveledNames {
public:
    /// `items` are the levels in order, each with a `reward`.
    template <class Items>
    void Read(const Items& items) {
        levels.clear();
        int index = 0;
        for (const auto& item : items) {
            if (const auto* named = dynamic_cast<const NamedRewardAsset*>(item.reward.Get()))
                levels.insert_or_assign(ToLower(named->GivenName()), index);
            ++index;
        }
    }

    int IndexOf(const std::string& name) const {
        const auto found = levels.find(ToLower(name));
        return found == levels.end() ? -1 : found->second;
    }

private:
    OrderedMap<std::string, int> levels;  ///< by the name in small letters
};

}  // namespace Vrumble
