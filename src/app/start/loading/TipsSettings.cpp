/*
 * Picks the tips whose two conditions the player's progress meets, and hands them out as copies.
 */
#include "app/start/loading/TipsSettings.h"

#include <algorithm>
#include <iterator>

#include "economy/wallet/Wealth.h"
#include "scoring/missions/MissionController.h"

namespace Vrumble::Tips {

DEFINE_TYPE(TipsSettings, BASES(ScriptableSettings<TipsSettings>) FIELDS(tips))

bool Tip::IsAvailable() const {
    // Both must hold. The mission test is strict: a tip with number 2 first appears when the
    // current mission is 3.
    return Wealth::Total().IsTimelineRewardGainedAtLevel(timelineLevel) &&
           missionNumber < MissionController::CurrentMission().Number();
}

std::vector<Tip> TipsSettings::AvailableTips() const {
    std::vector<Tip> available;
    std::ranges::copy_if(tips, std::back_inserter(available), &Tip::IsAvailable);
    return available;
}

}  // namespace Vrumble::Tips
