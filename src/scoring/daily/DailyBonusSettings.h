#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "economy/assets/BaseScriptableReward.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class BaseScriptableReward;

/// The presents for coming back every day: a first run of days, then a second run that repeats for ever.
class DailyBonusSettings final : public ScriptableSettings<DailyBonusSettings> {
    DECLARE_TYPE(DailyBonusSettings)
public:
    using Strip = std::vector<Handle<BaseScriptableReward>>;

    /// Today's bonus is unclaimed, and this isn't the player's first day.
    static bool IsDue();
    /// Whether the menu opens the bonus by itself: while it is due, and once in a run of the game.
    static bool IsAvailable() { return !alreadyShowed && IsDue(); }
    static void OnShowed() { alreadyShowed = true; }

    /// Pays and shows `reward` and records today's claim, all in one write. Only amounts are multiplied. False, and an
    /// error in the console, without a reward or when today's bonus is claimed already.
    static bool Claim(BaseScriptableReward* reward, int multiplier, const std::string& source);

    const Strip& Rewards() const { return rewards; }
    // Days are counted from 0: the number of bonuses claimed before.
    /// What each day of that day's run gets.
    Strip GetRewards(int day) const;
    /// A day beyond the end of the list gets the last reward. Null when there is none at all.
    BaseScriptableReward* GetRewardAtDay(int day) const;

    std::int32_t repeatOffset = 7;  ///< days in each of the two runs
    Strip rewards;

private:
    static inline bool alreadyShowed = false;
};

}  // namespace Vrumble
