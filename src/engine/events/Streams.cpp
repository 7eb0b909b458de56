/*
 * Makes streams out of timers, frame events, routines and other streams. Nothing is scheduled
 * until someone subscribes: each subscription starts its own timer, routine or event subscription,
 * and its Disposable stops it. The observer that the lambdas get is the one built in
 * Stream::Subscribe, with all three functions set, so they call them without a test. One-value
 * streams finish through SendLast, which completes them even when the subscriber throws.
 */
#include "engine/events/Streams.h"

#include <algorithm>

#include "engine/events/FrameWork.h"
#include "engine/events/Timers.h"
#include "engine/time/Frame.h"
#include "engine/time/RoutineRunner.h"

namespace Engine::Streams {
namespace {

Stream<Unit> Once(TimerClock clock, std::int64_t period) {
    return Stream<Unit>([clock, period](Observer<Unit> observer) {
        return Timers::Set(clock, Timers::Now(clock) + period,
                           [observer = std::move(observer)] { Detail::SendLast(observer, Unit{}); });
    });
}

// Chains one-time timers into a repeating one. The waiting timer's function owns the ticker and so
// keeps it alive between turns, until End disposes that timer.
class Ticker final : public Disposable::Target, public std::enable_shared_from_this<Ticker> {
public:
    Ticker(TimerClock clock, std::int64_t period, std::function<void(std::int64_t)> next)
        : clock(clock), period(period), next(std::move(next)) {}

    void Start() {
        timer = Timers::Set(clock, Timers::Now(clock) + period, [self = shared_from_this()] {
            // The next timer is set before the call, so that a subscriber who disposes during it
            // cancels that timer, and one who throws doesn't stop the ticking. With a period of 0
            // the new moment is due already, but it waits for the next turn, as RunDue has
            // collected its timers by now.
            self->Start();
            self->next(self->count++);
        });
    }
    void End() override { timer.Dispose(); }
    bool HasEnded() const override { return timer.IsDisposed(); }

private:
    TimerClock clock;
    std::int64_t period;
    std::function<void(std::int64_t)> next;
    std::int64_t count = 0;
    Disposable timer;
};

Stream<std::int64_t> Repeated(TimerClock clock, std::int64_t period) {
    return Stream<std::int64_t>([clock, period](Observer<std::int64_t> observer) {
        const auto ticker = std::make_shared<Ticker>(clock, period, std::move(observer.next));
        ticker->Start();
        return Disposable(ticker);
    });
}

TimerClock ClockOf(Clocked clock) {
    return clock == Clocked::GameTime ? TimerClock::GameTime : TimerClock::RealTime;
}

}  // namespace

Stream<Unit> From(Event<>& event) {
    return Stream<Unit>([&event](Observer<Unit> observer) {
        // Only `next` is passed on, so the stream never completes by itself. When the event drops
        // this function, the Sender inside ends the delivery without a notice.
        return event.Subscribe([next = std::move(observer.next)] { next(Unit{}); });
    });
}

Stream<Unit> EveryFrame() {
    return From(Engine::At(FrameWork::Streams));
}

Stream<Unit> EveryLateFrame() {
    return From(Frame::At(Phase::LateFrame));
}

Stream<Unit> EveryPhysicsStep() {
    return From(Frame::At(Phase::PhysicsStep));
}

Stream<std::int64_t> EveryNthFrame(int n) {
    // With n = 3, subscribed in frame 10, 0 comes in frame 13 and 1 in frame 16. An n below 1
    // counts as 1.
    return Repeated(TimerClock::Frames, std::max(n, 1));
}

Stream<Unit> NextFrame() {
    return AfterFrames(1);
}

Stream<Unit> AfterFrames(int count) {
    return Once(TimerClock::Frames, std::max(count, 0));
}

Stream<Unit> Timer(double seconds, Clocked clock) {
    return Once(ClockOf(clock), Timers::Ticks(seconds));
}

Stream<std::int64_t> Interval(double seconds, Clocked clock) {
    return Repeated(ClockOf(clock), Timers::Ticks(seconds));
}

Stream<Unit> At(DateTime local) {
    return Stream<Unit>([local](Observer<Unit> observer) {
        // Compared at each subscription, so a time that was ahead when the stream was made may be
        // past here.
        if (local <= DateTime::Now()) {
            Detail::SendLast(observer, Unit{});
            return Disposable();
        }
        return Timers::Set(TimerClock::LocalDate, local.ticks,
                           [observer = std::move(observer)] { Detail::SendLast(observer, Unit{}); });
    });
}

Stream<Unit> FromRoutine(std::function<Routine()> make, FirstStep firstStep) {
    return Stream<Unit>([make = std::move(make), firstStep](Observer<Unit> observer) {
        const auto end = [observer = std::move(observer)](const std::exception_ptr& failure) {
            if (failure) {
                observer.failed(failure);
            } else {
                Detail::SendLast(observer, Unit{});
            }
        };
        RoutineHandle routine = RoutineRunner::Run(make(), nullptr, firstStep, end);
        return Disposable([routine]() mutable { routine.Stop(); });
    });
}

Stream<Unit> WhenAll(std::vector<Stream<Unit>> streams) {
    return Stream<Unit>([streams = std::move(streams)](Observer<Unit> observer) {
        struct Run {
            DisposableSet parts;
            std::size_t pending;
            bool failed = false;
        };
        const auto run = std::make_shared<Run>();
        // The full number is set before the first subscription, because a stream may complete
        // inside Subscribe. Of three, the first then takes it from 3 to 2; counting up in the loop
        // would go from 1 to 0 and send too early.
        run->pending = streams.size();
        if (streams.empty()) Detail::SendLast(observer, Unit{});
        for (const Stream<Unit>& stream : streams) {
            // A stream may also fail inside Subscribe; those after it are then not started.
            if (run->failed) break;
            run->parts.Add(stream.Subscribe(Observer<Unit>{
                {},
                [run, observer](std::exception_ptr failure) {
                    run->failed = true;
                    run->parts.Dispose();
                    observer.failed(std::move(failure));
                },
                [run, observer] {
                    if (--run->pending == 0) Detail::SendLast(observer, Unit{});
                },
            }));
        }
        return Disposable([run] { run->parts.Dispose(); });
    });
}

}  // namespace Engine::Streams
