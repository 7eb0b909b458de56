#include "ui/missions/QuestNotifyPresenter.h"

#include "app/abtests/AbWrappers.h"
#include "engine/events/Streams.h"
#include "engine/ui/Canvas.h"
#include "scoring/missions/MissionController.h"
#include "ui/framework/motion/RectMover.h"
#include "ui/missions/QuestCard.h"

namespace Vrumble {

DEFINE_TYPE(QuestNotifyPresenter, BASES(DisposableBehaviour) FIELDS(canvas, movable, card, completeCanvas,
                                                                    completeMovable, showTime, questSound))

void QuestNotifyPresenter::OnStart() {
    canvas->SetEnabled(false);
    completeCanvas->SetEnabled(false);
    Watch(MissionController::CurrentMission());
    AddToThis(MissionController::MissionAssigned().Subscribe([this](Mission& mission) { Watch(mission); }));
}

void QuestNotifyPresenter::OnDisposing() {
    watching.Dispose();
    timer.Dispose();
}

void QuestNotifyPresenter::Watch(Mission& mission) {
    watching.Dispose();
    watching = mission.QuestCompleted.Subscribe([this](const ScoreSystem::Quest& quest) { Notify(quest); });
}

void QuestNotifyPresenter::After(double seconds, void (QuestNotifyPresenter::*step)()) {
    timer.Dispose();
    timer = Streams::Timer(seconds).Subscribe([this, step](Unit) { (this->*step)(); });
}

void QuestNotifyPresenter::Notify(const ScoreSystem::Quest& quest) {
    timer.Dispose();
    canvas->SetEnabled(true);
    card->Assign(quest);
    questSound.Play();
    movable->MoveTowards({0, -movable->Height()}, [this] { After(showTime, &QuestNotifyPresenter::TakeCardAway); });
}

void QuestNotifyPresenter::TakeCardAway() {
    movable->MoveToOrigin([this] { OnCardGone(); });
}

void QuestNotifyPresenter::OnCardGone() {
    canvas->SetEnabled(false);
    if (AbWrappers::mission_complete::StopGame() || !MissionController::CurrentMission().IsCompleted()) return;
    completeCanvas->SetEnabled(true);
    completeMovable->MoveTowards({0, -movable->Height()},
                                 [this] { After(showTime / 2, &QuestNotifyPresenter::TakeCompletionAway); });
}

void QuestNotifyPresenter::TakeCompletionAway() {
    completeMovable->MoveToOrigin([this] { GoOn(); });
}

/// The results of the ride pay what is due. They can't tell which endless missions are, so those wait for them.
void QuestNotifyPresenter::GoOn() {
    completeCanvas->SetEnabled(false);
    if (!MissionController::CurrentMission().IsEndless()) MissionController::TryGainRewardAndRecreateMission();
}

}  // namespace Vrumble
