#pragma once

#include <deque>
#include <functional>
#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

/// Slides a piece of the UI to places and waits there, one task after another, in game time. It begins where its object
/// stands at its creation, the origin.
class RectMover final : public Component {
    DECLARE_TYPE(RectMover)
public:
    using Action = std::function<void()>;

    // A move begins at once and replaces all others, also what an interrupted one was to do at its end. Damp times are
    // about how many seconds a move takes.

    void Move(Vector2 targetPos, Action onEnd = nullptr) { Move(targetPos, defaultDampTime, std::move(onEnd)); }
    void Move(Vector2 targetPos, float dampTime, Action onEnd = nullptr);
    /// The shift is counted from the origin.
    void MoveTowards(Vector2 shift, Action onEnd = nullptr) { Move(originPos + shift, std::move(onEnd)); }
    void MoveTowards(Vector2 shift, float dampTime, Action onEnd = nullptr) {
        Move(originPos + shift, dampTime, std::move(onEnd));
    }
    void MoveToOrigin(Action onEnd = nullptr) { Move(originPos, std::move(onEnd)); }
    void MoveToOrigin(float dampTime, Action onEnd = nullptr) { Move(originPos, dampTime, std::move(onEnd)); }

    // The following functions move after all that is still to come.

    void AddMoveTask(Vector2 targetPos, float dampTime, Action onEnd = nullptr);
    void AddMoveTowardsTask(Vector2 offset, Action onEnd = nullptr) {
        AddMoveTowardsTask(offset, defaultDampTime, std::move(onEnd));
    }
    void AddMoveTowardsTask(Vector2 offset, float dampTime, Action onEnd = nullptr) {
        AddMoveTask(originPos + offset, dampTime, std::move(onEnd));
    }
    void AddWaitTask(float time, Action onEnd = nullptr);

    // The following functions put the rectangle to its new place at once.

    void SetShift(Vector2 offset) { SetPos(originPos + offset); }
    void SetPos(Vector2 pos);
    /// Ends the current move. The tasks behind it wait until another one is added.
    void ResetPos();
    /// Stops the move where the element stands. False when nothing was going on.
    bool StopMoving();

    bool IsProcessing() const { return process.IsRunning(); }
    /// Whether it is away from its origin.
    bool Moved() const;
    float Height() const;
    float Width() const;
    Vector2 OriginPos() const { return originPos; }
    void SetOriginPos(Vector2 value) { originPos = value; }
    float DefaultDampTime() const { return defaultDampTime; }
    void SetDefaultDampTime(float seconds) { defaultDampTime = seconds; }
    RectTransform& GetRectTransform() const;

    // The queue itself. A task that starts a routine with `StartProcess` lets the others wait for its end.

    void StartProcess(Routine routine);
    void StartProcess(const std::function<Routine()>& routine) { StartProcess(routine()); }
    void InitActionsQueue(std::vector<Action> actions);
    void AddNextTasks(std::vector<Action> actions);
    void InvokeNextTask();
    void NextTaskIfNotMoving() { InvokeNextTask(); }

protected:
    void OnCreate() override;

private:
    static Routine Follow(Handle<RectMover> mover, Routine routine);
    std::vector<Action> MoveTasks(Vector2 targetPos, float dampTime, Action onEnd);

    float defaultDampTime = 1;  ///< seconds

    Vector2 originPos;
    std::deque<Action> actionsOnTurn;
    RoutineHandle process;
    bool isStarting = false;  ///< the first step of a routine runs, and `process` doesn't know it yet
};

}  // namespace Vrumble
