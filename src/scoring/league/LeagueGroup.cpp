/*
 * Derives the three leagues of a group from one template; only the top one carries the prize.
 */
#include "scoring/league/LeagueGroup.h"

#include <string>

#include "engine/base/Error.h"

namespace Vrumble {

League LeagueGroup::GetLeagueByIndex(int index) const {
    if (index < 0 || index >= kCount)
        throw OutOfRangeError("index", "group has no league with index " + std::to_string(index));
    // The array starts with the highest league, so index 0 reads element 2.
    return Leagues()[std::size_t(kCount - 1 - index)];
}

League LeagueGroup::Top() const {
    League league = leagueTemplate;
    league.TopPrize = topPrize;
    return league;
}

}  // namespace Vrumble
