#pragma once

#include <array>

#include "core/localization/LocalizableString.h"
#include "economy/rewards/UniqueReward.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"
#include "engine/ui/Sprite.h"
#include "scoring/league/League.h"

namespace Engine {
class Sprite;
}

namespace Vrumble {

/// Three league levels with the same rules: low, middle and top. Winning the top one brings the group's prize.
struct LeagueGroup {
    REFLECT_RECORD(LeagueGroup, FIELDS(name, lowIcon, middleIcon, topIcon, color, topPrize, leagueTemplate)
                                    NEEDED(lowIcon, middleIcon, topIcon))
    static constexpr int kCount = 3;

    League Low() const { return leagueTemplate; }
    League Middle() const { return leagueTemplate; }
    League Top() const;
    /// The highest first.
    std::array<League, kCount> Leagues() const { return {Top(), Middle(), Low()}; }
    /// 0 is the low league. Raises OutOfRangeError for an index that isn't below `kCount`.
    League GetLeagueByIndex(int index) const;

    LocalizableString name;
    Handle<Sprite> lowIcon;
    Handle<Sprite> middleIcon;
    Handle<Sprite> topIcon;
    Color color{0, 0, 0, 1};
    UniqueReward topPrize;
    League leagueTemplate;
};

}  // namespace Vrumble
