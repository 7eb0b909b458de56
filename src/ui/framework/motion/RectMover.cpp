/*
 * Works through a queue of actions, where an action may start a routine that holds back the rest.
 * InvokeNextTask runs actions until one leaves a process running. StartProcess wraps its routine
 * in Follow, which clears the process at the end and calls InvokeNextTask again. A move or a wait
 * makes two entries, the start of its routine and then onEnd, so onEnd waits while the routine
 * runs.
 */
#include "ui/framework/motion/RectMover.h"

#include <utility>

#include "core/routines/Routines.h"
#include "engine/base/Error.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(RectMover, BASES(Component) FIELDS(defaultDampTime))

void RectMover::OnCreate() {
    if (RectTransform::From(&GetTransform())) {
        originPos = GetRectTransform().AnchoredPosition();
    } else {
        // Outside the UI there is no origin to read, and GetRectTransform would throw.
        SetEnabled(false);
    }
}

RectTransform& RectMover::GetRectTransform() const {
    RectTransform* rect = RectTransform::From(&GetTransform());
    if (!rect) throw InvalidOperationError("\"" + Name() + "\" isn't part of the UI and can't be moved in it");
    return *rect;
}

std::vector<RectMover::Action> RectMover::MoveTasks(Vector2 targetPos, float dampTime, Action onEnd) {
    constexpr float NearEnough = 1;  // unit
    return {[this, targetPos, dampTime] {
                StartProcess(Routines::SmoothMove(&GetRectTransform(), targetPos, dampTime, NearEnough));
            },
            std::move(onEnd)};
}

void RectMover::Move(Vector2 targetPos, float dampTime, Action onEnd) {
    InitActionsQueue(MoveTasks(targetPos, dampTime, std::move(onEnd)));
}

void RectMover::AddMoveTask(Vector2 targetPos, float dampTime, Action onEnd) {
    AddNextTasks(MoveTasks(targetPos, dampTime, std::move(onEnd)));
}

void RectMover::AddWaitTask(float time, Action onEnd) {
    AddNextTasks({[this, time] { StartProcess(Routines::DelayedRoutine(time, [] {})); }, std::move(onEnd)});
}

void RectMover::SetPos(Vector2 pos) {
    GetRectTransform().SetAnchoredPosition(pos);
}

void RectMover::ResetPos() {
    StopMoving();
    SetPos(originPos);
}

bool RectMover::StopMoving() {
    const bool wasMoving = IsProcessing();
    std::exchange(process, {}).Stop();
    return wasMoving;
}

bool RectMover::Moved() const {
    return GetRectTransform().AnchoredPosition() != originPos;
}

float RectMover::Height() const {
    return GetRectTransform().Height();
}

float RectMover::Width() const {
    return GetRectTransform().Width();
}

void RectMover::InitActionsQueue(std::vector<Action> actions) {
    // InvokeNextTask does nothing while a process runs, so the old one has to stop before the new
    // actions are added.
    StopMoving();
    actionsOnTurn.clear();
    AddNextTasks(std::move(actions));
}

void RectMover::AddNextTasks(std::vector<Action> actions) {
    // Empty functions, such as an onEnd that wasn't given, are left out, because calling one would
    // throw.
    for (Action& action : actions)
        if (action) actionsOnTurn.push_back(std::move(action));
    InvokeNextTask();
}

void RectMover::InvokeNextTask() {
    while (!actionsOnTurn.empty() && !IsProcessing()) {
        // Taken out of the queue before it is called, since the action may itself change the
        // queue: a Move inside it clears everything.
        const Action action = std::move(actionsOnTurn.front());
        actionsOnTurn.pop_front();
        action();
    }
}

void RectMover::StartProcess(Routine routine) {
    StopMoving();
    // A routine that ends in its first step gets to the end of Follow before Run has returned.
    // Follow then leaves the queue alone; otherwise it could start the next process, whose handle
    // the assignment below would overwrite.
    isStarting = true;
    process = Run(Follow(this, std::move(routine)));
    isStarting = false;
    // A routine may end in its first step.
    InvokeNextTask();
}

Routine RectMover::Follow(Handle<RectMover> mover, Routine routine) {
    co_await Finish(std::move(routine));
    if (mover->isStarting) co_return;
    // Cleared first, because Follow itself is still running here and InvokeNextTask would take it
    // for a process under way.
    mover->process = {};
    mover->InvokeNextTask();
}

}  // namespace Vrumble
