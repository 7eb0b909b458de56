#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <utility>

namespace Engine {

/// Work that goes on over frames, written as a coroutine:
///
///     Routine Blink(Handle<Lamp> lamp, int times) {
///         for (int i = 0; i < times; ++i) {
///             lamp->Switch(i % 2 == 0);
///             co_await Seconds(0.5f);
///         }
///     }
///     component->Run(Blink(lamp, 6));
///
/// Nothing happens until it is run. Rules, since the compiler breaks what ignores them:
/// - parameters by value, objects as handles; never a capturing lambda as a coroutine
/// - in an expression with `co_await`, a lambda that captures more than plain data is destroyed twice: name it on
///   the line before and pass `std::move` of it
class Routine {
public:
    struct promise_type;
    using Coroutine = std::coroutine_handle<promise_type>;

    Routine() = default;
    Routine(Routine&& other) noexcept : coroutine(std::exchange(other.coroutine, {})) {}
    Routine& operator=(Routine&& other) noexcept;
    ~Routine();

    bool IsEmpty() const { return !coroutine; }

private:
    friend class RoutineRunner;
    friend class Wait;
    explicit Routine(Coroutine coroutine) : coroutine(coroutine) {}

    Coroutine coroutine;
};

/// Follows a running routine. Plain data in effect: copies are cheap and may outlive the routine.
class RoutineHandle {
public:
    RoutineHandle() = default;
    bool IsRunning() const;
    /// The routine goes no further than its next wait. One that stops itself is taken apart once its current step
    /// has returned.
    void Stop();

private:
    friend class RoutineRunner;
    std::uint64_t id = 0;
};

enum class FirstStep { AtOnce, NextFrame };

/// Runs a routine that belongs to no component. It goes on through scene changes. `ended` is called when it has
/// come to its end, not when it was stopped or an exception ended it.
RoutineHandle RunRoutine(Routine routine, FirstStep firstStep = FirstStep::AtOnce, std::function<void()> ended = {});

/// What a routine waits for with `co_await`.
class Wait {
public:
    enum class Kind { NextFrame, GameTime, RealTime, EndOfFrame, Condition, Routine };

    Wait(Kind kind, double seconds = 0) : kind(kind), seconds(seconds) {}
    explicit Wait(std::function<bool()> condition) : kind(Kind::Condition), condition(std::move(condition)) {}
    explicit Wait(Engine::Routine routine) : kind(Kind::Routine), routine(std::move(routine)) {}

    bool await_ready() const noexcept { return false; }
    /// A nested routine that ends at once, or a condition that holds already, doesn't cost a frame.
    bool await_suspend(Engine::Routine::Coroutine coroutine);
    /// Raises what ended the nested routine.
    void await_resume();

private:
    friend class RoutineRunner;
    Kind kind;
    double seconds = 0;
    std::function<bool()> condition;
    Engine::Routine routine;
    std::exception_ptr failure;  ///< of the condition; raised again in the routine
};

inline Wait NextFrame() {
    return {Wait::Kind::NextFrame};
}
/// Game time; at least one frame.
inline Wait Seconds(double seconds) {
    return {Wait::Kind::GameTime, seconds};
}
inline Wait RealSeconds(double seconds) {
    return {Wait::Kind::RealTime, seconds};
}
inline Wait EndOfFrame() {
    return {Wait::Kind::EndOfFrame};
}
/// Tested once a frame, first at once.
inline Wait Until(std::function<bool()> condition) {
    return Wait(std::move(condition));
}
/// Waits until the other routine has ended, which runs as part of this one.
inline Wait Finish(Routine routine) {
    return Wait(std::move(routine));
}

struct Routine::promise_type {
    std::exception_ptr failure;
    std::uint64_t runner = 0;  ///< the running routine that this coroutine belongs to

    Routine get_return_object() { return Routine(Coroutine::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    // Raising it here, before the first wait, would free the coroutine twice.
    void unhandled_exception() { failure = std::current_exception(); }
};

}  // namespace Engine
