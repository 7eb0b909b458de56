#pragma once

#include <exception>
#include <functional>

#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"

namespace Engine {

class Component;

/// Steps every running routine, in the order they were started.
class RoutineRunner {
public:
    /// `ended` gets null, or what ended the routine early; without it such a failure goes to the console. A stopped
    /// routine ends silently.
    using End = std::function<void(const std::exception_ptr& failure)>;
    static RoutineHandle Run(Routine routine, Handle<Component> owner = nullptr,
                             FirstStep firstStep = FirstStep::AtOnce, End ended = {});

    /// Stops the routines that the component owns; it may be gone already.
    static void StopAll(ObjectId component);

private:
    friend class RoutineHandle;
    friend class Wait;

    struct Task;
    struct State;

    static State& Running();
    static Task* Find(std::uint64_t id);
    static void StepAll();
    static bool IsReady(Task& task);
    static void Step(Task& task);
    static void Stop(std::uint64_t id);
    static void Remove(Task& task);
    /// False when there is nothing to wait for.
    static bool Suspend(Wait& wait, Routine::Coroutine coroutine);
    static bool HasCome(Wait& wait);
};

}  // namespace Engine
