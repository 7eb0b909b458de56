/*
 * Slides in a card when a quest of the current mission is completed, and a second panel when the
 * whole mission is. The steps form a chain of callbacks: Notify, TakeCardAway, OnCardGone, then
 * for a completed mission TakeCompletionAway and GoOn, which pays the reward. Waits between them
 * share one timer, and one subscription follows the current mission.
 */
#include "ui/missions/QuestNotifyPresenter.h"

#include "app/abtests/AbWrappers.h"
#include "app/ride/RideState.h"
#include "engine/events/Streams.h"
#include "engine/ui/Canvas.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionRewards.h"
#include "ui/framework/motion/RectMover.h"
#include "ui/missions/NewMissionPopup.h"
#include "ui/missions/QuestCard.h"

namespace Vrumble {

DEFINE_TYPE(QuestNotifyPresenter,
            BASES(DisposableBehaviour)
                FIELDS(canvas, movable, card, completeCanvas, completeMovable, newMissionPopup, showTime, questSound))

void QuestNotifyPresenter::OnStart() {
    canvas->SetEnabled(false);
    completeCanvas->SetEnabled(false);
    // The mission that is already set is watched directly; the subscription below takes over for
    // those assigned later.
    Watch(MissionController::CurrentMission());
    AddToThis(MissionController::MissionAssigned().Subscribe([this](Mission& mission) {
        Watch(mission);
        if (newMissionPopup && RideState::Current().isPlaying) newMissionPopup->Assign(&mission);
    }));
}

void QuestNotifyPresenter::OnDisposing() {
    watching.Dispose();
    timer.Dispose();
}

void QuestNotifyPresenter::Watch(Mission& mission) {
    // Ends the subscription to the former mission, so that its quests no longer bring up cards.
    watching.Dispose();
    watching = mission.QuestCompleted.Subscribe([this](const ScoreSystem::Quest& quest) { Notify(quest); });
}

void QuestNotifyPresenter::After(double seconds, void (QuestNotifyPresenter::*step)()) {
    // Only one step can be pending: a new wait replaces the one before.
    timer.Dispose();
    timer = Streams::Timer(seconds).Subscribe([this, step](Unit) { (this->*step)(); });
}

void QuestNotifyPresenter::Notify(const ScoreSystem::Quest& quest) {
    // If a card is still waiting to leave, its removal is cancelled, and the new quest gets the
    // full time on the same card.
    timer.Dispose();
    canvas->SetEnabled(true);
    card->Assign(quest);
    questSound.Play();
    // The wait begins in the mover's callback, not here, so the slide doesn't count towards
    // showTime.
    movable->MoveTowards({0, -movable->Height()}, [this] { After(showTime, &QuestNotifyPresenter::TakeCardAway); });
}

void QuestNotifyPresenter::TakeCardAway() {
    movable->MoveToOrigin([this] { OnCardGone(); });
}

void QuestNotifyPresenter::OnCardGone() {
    canvas->SetEnabled(false);
    // A mission of the story isn't over before its finish, and then it ends the ride.
    const Mission& mission = MissionController::CurrentMission();
    // The chain ends here with just the card shown if the A/B test stops the game on completion,
    // if quests are still open, or if the mission doesn't allow automatic completion.
    if (AbWrappers::mission_complete::StopGame() || !mission.IsCompleted() || !mission.AllowAutoCompletion()) return;
    completeCanvas->SetEnabled(true);
    completeMovable->MoveTowards({0, -movable->Height()},
                                 [this] { After(showTime / 2, &QuestNotifyPresenter::TakeCompletionAway); });
}

void QuestNotifyPresenter::TakeCompletionAway() {
    completeMovable->MoveToOrigin([this] { GoOn(); });
}

/// The reward is the player's at once, and its window follows with the results. A ride that is over by now leaves its
/// mission to them.
void QuestNotifyPresenter::GoOn() {
    completeCanvas->SetEnabled(false);
    // Checked again here because the ride may have ended during the slides and the wait.
    if (RideState::Current().isPlaying) MissionRewards::PayDue();
}

}  // namespace Vrumble
