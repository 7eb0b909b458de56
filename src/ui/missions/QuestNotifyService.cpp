/*
 * Listens to the progress of quests, passes completed ones to the quest service and queues a
 * banner for each new one. The service is created and filled before the subscription, because
 * CheckQuests dereferences it.
 */
#include "ui/missions/QuestNotifyService.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "ui/framework/motion/RectMover.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

using ScoreSystem::Quest;

DEFINE_TYPE(QuestNotifyService, BASES(DisposableBehaviour) FIELDS(notifyRects, completedNotify, lerpFactor, showTime))

void QuestNotifyService::OnCreate() {
    questService.emplace().FillActiveQuests();
    completedNotify->SetDefaultDampTime(lerpFactor);
    for (RectMover* slot : notifyRects)
        if (slot) slot->SetDefaultDampTime(lerpFactor);
    AddToThis(Quest::QuestProgressed().Subscribe([this](Quest& quest) { CheckQuests(quest); }));
}

void QuestNotifyService::CheckQuests(Quest& quest) {
    if (!quest.IsCompleted()) return;
    // Comes before the check for repeats, so the service hears of every completed report, while
    // the banner is queued only for a quest that equals none in showed.
    questService->Completed(quest);
    if (std::ranges::count(showed, quest) > 0) return;
    showed.push_back(quest);

    completedNotify->GetInChildren<TextGUI>()->SetText(quest.GetDescription());
    // The three tasks make one run: out by the banner's own height, a pause of showTime, and back
    // to the origin.
    completedNotify->AddMoveTowardsTask({0, completedNotify->Height()});
    completedNotify->AddWaitTask(showTime);
    completedNotify->AddMoveTowardsTask({0, 0});
}

}  // namespace Vrumble
