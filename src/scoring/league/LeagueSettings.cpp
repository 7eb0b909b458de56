/*
 * Turns a player's level, counted from 0 over the whole ladder, into a group and a league within
 * it.
 */
#include "scoring/league/LeagueSettings.h"

#include <algorithm>

#include "economy/rewards/UniqueReward.h"
#include "economy/wallet/Wealth.h"

namespace Vrumble {

DEFINE_TYPE(LeagueSettings, BASES(ScriptableSettings<LeagueSettings>) FIELDS(LeagueGroups))

League LeagueSettings::GetLeagueByIndex(int level) const {
    // With two groups, level 7 takes the last group and its middle league, as 7 % 3 = 1.
    const std::size_t group = std::min(std::size_t(level / LeagueGroup::kCount), LeagueGroups.size() - 1);
    return LeagueGroups.at(group).GetLeagueByIndex(level % LeagueGroup::kCount);
}

void LeagueSettings::GiveUngavedRewards(int level) const {
    // Only groups climbed through completely count: level 2 gives nothing, level 7 the first two
    // prizes.
    const std::size_t passed = std::min(std::size_t(level / LeagueGroup::kCount), LeagueGroups.size());
    for (std::size_t i = 0; i < passed; ++i) UniqueReward(LeagueGroups[i].topPrize).Gain();
    Wealth::SaveTotal();
}

}  // namespace Vrumble
