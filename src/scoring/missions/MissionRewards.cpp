/*
 * Pays missions into bundles and keeps these in one list until ShowPaid opens their windows.
 * PayDue goes through the numbered missions before the current one and then pays the current one
 * if it is over, so the list is in mission order.
 */
#include "scoring/missions/MissionRewards.h"

#include <algorithm>
#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

#include "core/values/SplitedInt32.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/IReward.h"
#include "economy/rewards/IRewardPack.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionSettings.h"

namespace Vrumble {
namespace {

std::vector<RewardBundlePointer>& UnshownMissionRewards() {
    static FirstUse<std::vector<RewardBundlePointer>> bundles;
    return bundles;
}

/// Gaining a box would open its window at once, so the player gets the content in its place.
ShowableRewardList WithBoxesOpened(const ShowableRewardList& rewards) {
    ShowableRewardList opened;
    for (const auto& reward : rewards) {
        auto* box = dynamic_cast<IRewardBox*>(reward.get());
        const std::shared_ptr<IReward> content = box ? box->OpenReward() : nullptr;
        if (!box) opened.push_back(reward);
        // A box may hold further boxes, so its content goes through here again. A box that gives
        // nothing leaves no entry.
        if (content) std::ranges::copy(WithBoxesOpened(Reward::GetFullProcessed(content)), std::back_inserter(opened));
    }
    return opened;
}

void PayMission(const Mission& mission) {
    mission.PayOnce([&](const std::shared_ptr<IShowableReward>& reward) {
        RewardBundlePointer bundle = RewardBundle::FromProcessedReward(
            WithBoxesOpened(Reward::GetFullProcessed(reward)), RewardGainPolicy::OnProcessed);
        bundle->AssignSource(Format("Mission {0}", mission.Level()));
        UnshownMissionRewards().push_back(std::move(bundle));
    });
}

}  // namespace

void MissionRewards::PayDue() {
    const int reached =
        std::min(MissionController::CurrentMission().Number(), MissionSettings::Current().MissionsCount());
    // With 40 numbered missions, a current number of 5 goes through 0 to 4, and 43 through 0 to
    // 39. Missions already paid are left to PayOnce to pass over.
    for (int number = 0; number < reached; ++number) PayMission(Mission(SplitedInt32(std::int16_t(number), 0)));
    // The empty handler keeps the ordinary case, a mission that isn't over, out of the log.
    MissionController::TryGainRewardAndRecreateMission(&PayMission, [] {});
}

void MissionRewards::ShowPaid() {
    // The list is emptied before the first window opens, so a payment made meanwhile waits for the
    // next call and doesn't change the vector under the loop.
    for (const RewardBundlePointer& bundle : std::exchange(UnshownMissionRewards(), {}))
        RewardShower::ShowReward(bundle);
}

}  // namespace Vrumble
