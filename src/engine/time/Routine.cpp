/*
 * Owns coroutines and links `co_await` to the runner: suspending hands the wait over, and resuming
 * raises in the waiting routine whatever ended the nested one or its condition.
 */
#include "engine/time/Routine.h"

#include "engine/platform/Console.h"
#include "engine/time/RoutineRunner.h"

namespace Engine {

Routine& Routine::operator=(Routine&& other) noexcept {
    // The old coroutine ends up in `taken` and is destroyed with it; moving a routine to itself
    // leaves it as it was.
    Routine taken(std::move(other));
    std::swap(coroutine, taken.coroutine);
    return *this;
}

Routine::~Routine() {
    if (coroutine) coroutine.destroy();
}

bool Wait::await_suspend(Engine::Routine::Coroutine coroutine) {
    return RoutineRunner::Suspend(*this, coroutine);
}

void Wait::await_resume() {
    if (!routine.IsEmpty()) failure = routine.coroutine.promise().failure;
    if (failure) std::rethrow_exception(failure);
}

RoutineHandle RunRoutine(Routine routine, FirstStep firstStep, std::function<void()> ended) {
    if (!ended) return RoutineRunner::Run(std::move(routine), nullptr, firstStep);
    return RoutineRunner::Run(std::move(routine), nullptr, firstStep,
                              [ended = std::move(ended)](const std::exception_ptr& failure) {
                                  // Remove leaves a failure to `ended` once there is one, so it is
                                  // reported here.
                                  failure ? Console::Exception(failure) : ended();
                              });
}

}  // namespace Engine
