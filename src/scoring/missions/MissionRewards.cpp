#include "scoring/missions/MissionRewards.h"

#include "economy/pipeline/Reward.h"
#include "scoring/missions/MissionController.h"

namespace Vrumble {
namespace {

void Pay(const Mission& mission) {
    mission.PayOnce([&](const std::shared_ptr<IShowableReward>& reward) {
        Reward::ProcessedGainAndShow(reward, "Mission " + std::to_string(mission.Level()));
    });
}

}  // namespace

void MissionRewards::PayDue() {
    MissionController::TryGainRewardAndRecreateMission(&Pay);
    // The game may have ended before an earlier one was paid. An endless one can't be told from one that was.
    const int reached = MissionController::CurrentMission().Number();
    for (int number = 0; number < reached; ++number) Pay(Mission(SplitedInt32(std::int16_t(number), 0)));
}

}  // namespace Vrumble
