/*
 * Keeps the running routines in a map by id and takes them further once a frame, or at the end of
 * the frame for those that wait for it. Step resumes the innermost coroutine of a task; its
 * `co_await` comes back through Suspend, which notes what to wait for, and IsReady tests that in
 * later frames. Stop may be called from within a step, so a task that is being stepped is only
 * marked, and removed once the step has returned.
 */
#include "engine/time/RoutineRunner.h"

#include <map>
#include <set>
#include <utility>
#include <vector>

#include "engine/base/FirstUse.h"
#include "engine/events/FrameWork.h"
#include "engine/events/Timers.h"
#include "engine/platform/Console.h"
#include "engine/scene/Component.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"

namespace Engine {

struct RoutineRunner::Task {
    std::uint64_t id = 0;
    ObjectId owner = 0;
    // Owns the outermost coroutine only. A nested one belongs to the Wait inside the coroutine
    // that waits for it, so destroying this one takes them all along.
    Routine routine;
    End ended;

    /// The routine, the one it waits for, the one that waits for in turn. The last goes on.
    std::vector<Routine::Coroutine> chain;
    Wait* wait = nullptr;         ///< what the last waits for; null before the first step
    std::int64_t waitsSince = 0;  ///< number of the frame
    std::int64_t due = 0;         ///< in ticks of the clock waited for
    Disposable endOfFrame;

    bool stepping = false;
    bool stopped = false;
};

struct RoutineRunner::State {
    std::map<std::uint64_t, Task> tasks;
    // Sorted by owner first, so that StopAll finds a component's routines side by side.
    std::set<std::pair<ObjectId, std::uint64_t>> owned;
    std::uint64_t lastId = 0;
    bool hooked = false;
};

RoutineRunner::State& RoutineRunner::Running() {
    static FirstUse<State> state;
    return state;
}

RoutineRunner::Task* RoutineRunner::Find(std::uint64_t id) {
    const auto found = Running().tasks.find(id);
    return found == Running().tasks.end() ? nullptr : &found->second;
}

RoutineHandle RoutineRunner::Run(Routine routine, Handle<Component> owner, FirstStep firstStep, End ended) {
    RoutineHandle handle;
    if (routine.IsEmpty()) return handle;

    State& state = Running();
    if (!std::exchange(state.hooked, true)) At(FrameWork::Routines).Subscribe(&StepAll).KeepForever();

    // Ids start at 1, so the 0 of an empty handle finds no task. As they only grow, the map's
    // order is the order of starting.
    handle.id = ++state.lastId;
    Task& task = state.tasks[handle.id];
    task.id = handle.id;
    task.owner = owner.Id();
    task.routine = std::move(routine);
    task.ended = std::move(ended);
    task.chain.push_back(task.routine.coroutine);
    task.chain.back().promise().runner = task.id;
    // Keeps StepAll from taking the first step still in this frame when NextFrame was asked for.
    task.waitsSince = Time::FrameNumber();
    if (task.owner != 0) state.owned.emplace(task.owner, task.id);

    // The routine may end within this step, and `task` is gone then; only the handle is used
    // afterwards.
    if (firstStep == FirstStep::AtOnce) Step(task);
    return handle;
}

void RoutineRunner::StepAll() {
    auto& tasks = Running().tasks;
    // Routines started during this pass have higher ids and are left for the next one.
    const std::uint64_t newest = Running().lastId;
    std::uint64_t id = 0;
    // A step may end any task, so the way on is looked up after each.
    for (auto next = tasks.begin(); next != tasks.end() && next->first <= newest; next = tasks.upper_bound(id)) {
        id = next->first;
        Task& task = next->second;
        task.stepping = true;  // a condition may stop its own routine
        const bool ready = IsReady(task);
        task.stepping = false;
        if (task.stopped) {
            Remove(task);
        } else if (ready) {
            Step(task);
        }
    }
}

bool RoutineRunner::IsReady(Task& task) {
    // Whoever began to wait in this frame isn't due before the next, even after a wait of 0
    // seconds.
    if (task.waitsSince == Time::FrameNumber()) return false;
    if (!task.wait) return true;
    switch (task.wait->kind) {
        case Wait::Kind::GameTime:
            return Timers::Now(TimerClock::GameTime) >= task.due;
        case Wait::Kind::RealTime:
            return Timers::Now(TimerClock::RealTime) >= task.due;
        case Wait::Kind::EndOfFrame:
            // Its own subscription, made in Suspend, takes it further.
            return false;
        case Wait::Kind::Condition:
            return HasCome(*task.wait);
        case Wait::Kind::NextFrame:
        case Wait::Kind::Routine:
            break;
    }
    return true;
}

void RoutineRunner::Step(Task& task) {
    task.stepping = true;
    // Goes on until the innermost coroutine really waits. If A waits for B and B ends at once, the
    // chain goes from A to A, B and back to A, which is resumed in the same frame.
    while (!task.stopped && !task.chain.empty()) {
        // A copy, since Suspend may add to the chain during the resume and move its elements.
        const Routine::Coroutine current = task.chain.back();
        current.resume();
        if (current.done()) {
            task.chain.pop_back();
            // Whoever waited for it goes no further and can't take its failure.
            const std::exception_ptr& failure = current.promise().failure;
            if (task.stopped && failure) Console::Exception(failure);
        } else if (task.chain.back() == current) {
            break;
        }
    }
    task.stepping = false;
    if (task.stopped || task.chain.empty()) Remove(task);
}

bool RoutineRunner::Suspend(Wait& wait, Routine::Coroutine coroutine) {
    // Run, or the nested case below, has put the id into the promise before the first resume;
    // without it there would be no task to find.
    Task& task = *Find(coroutine.promise().runner);
    // The Wait lives in the suspended coroutine, so the pointer holds until that is resumed.
    task.wait = &wait;
    task.waitsSince = Time::FrameNumber();
    switch (wait.kind) {
        case Wait::Kind::NextFrame:
            break;
        case Wait::Kind::GameTime:
            task.due = Timers::Now(TimerClock::GameTime) + Timers::Ticks(wait.seconds);
            break;
        case Wait::Kind::RealTime:
            task.due = Timers::Now(TimerClock::RealTime) + Timers::Ticks(wait.seconds);
            break;
        case Wait::Kind::EndOfFrame:
            // Map elements don't move, so the reference holds until Remove, which drops the
            // subscription. It is dropped before the step too, because the step may store a new
            // one in the same member.
            task.endOfFrame = Frame::At(Phase::EndOfFrame).Subscribe([&task] {
                task.endOfFrame.Dispose();
                Step(task);
            });
            break;
        case Wait::Kind::Condition:
            // The condition may stop its own routine, which then suspends for good.
            if (!task.stopped && HasCome(wait)) return task.stopped;
            break;
        case Wait::Kind::Routine:
            // False lets the coroutine run on without a wait; a stopped one must stay suspended,
            // so that Step can remove it.
            if (wait.routine.IsEmpty()) return task.stopped;
            task.chain.push_back(wait.routine.coroutine);
            task.chain.back().promise().runner = task.id;
            break;
    }
    return true;
}

bool RoutineRunner::HasCome(Wait& wait) {
    try {
        return wait.condition();
    } catch (...) {
        // A condition that throws counts as met: the routine is resumed, and `await_resume` raises
        // the exception there.
        wait.failure = std::current_exception();
        return true;
    }
}

void RoutineRunner::Stop(std::uint64_t id) {
    Task* task = Find(id);
    if (!task || task->stopped) return;
    task->stopped = true;
    // Erased even if the task itself has to stay until its step returns; otherwise StopAll would
    // find the same entry again and never finish.
    Running().owned.erase({task->owner, id});
    if (!task->stepping) Remove(*task);
}

void RoutineRunner::StopAll(ObjectId component) {
    const auto& owned = Running().owned;
    for (auto next = owned.lower_bound({component, 0}); next != owned.end() && next->first == component;
         next = owned.lower_bound({component, 0}))
        Stop(next->second);
}

// Once extracted, the task can't be found by its id any more, but lives until this function
// returns. Callers mustn't touch it afterwards.
void RoutineRunner::Remove(Task& task) {
    Running().owned.erase({task.owner, task.id});
    // What the routine holds may start and stop others when it goes.
    auto removed = Running().tasks.extract(task.id);
    task.endOfFrame.Dispose();
    // Copied first, since the promise that holds it goes with the coroutine.
    const std::exception_ptr failure = task.routine.coroutine.promise().failure;
    task.routine = Routine();
    if (task.stopped) return;
    if (task.ended) {
        Guarded([&] { task.ended(failure); });
    } else if (failure) {
        Console::Exception(failure);
    }
}

bool RoutineHandle::IsRunning() const {
    const auto* task = RoutineRunner::Find(id);
    return task && !task->stopped;
}

void RoutineHandle::Stop() {
    RoutineRunner::Stop(id);
}

}  // namespace Engine
