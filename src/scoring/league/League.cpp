/*
 * Maps a place in the final table to what it pays.
 */
#include "scoring/league/League.h"

#include <memory>

namespace Vrumble {

DEFINE_TYPE(League, FIELDS(maxWinners, championReward, awardeeReward, contestantReward))

const SerializableWealthReward& League::GetWealthReward(int placeIndex) const {
    // With five winners, place 0 gets the champion's reward, 1 to 4 the awardee's, and 5 onwards
    // the contestant's.
    return placeIndex == 0 ? championReward : IndexIsWinner(placeIndex) ? awardeeReward : contestantReward;
}

ComplexReward League::GetFullReward(int placeIndex) const {
    // Both parts are copies, so the result may outlive this league.
    return {TopPrize && IndexIsWinner(placeIndex) ? std::make_shared<UniqueReward>(*TopPrize) : nullptr,
            std::make_shared<SerializableWealthReward>(GetWealthReward(placeIndex))};
}

}  // namespace Vrumble
