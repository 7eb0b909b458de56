/*
 * Keeps one-time calls in one queue per clock, sorted by moment, and runs the due ones in a
 * frame's Timers work. A waiting timer and its queue know each other: the queue shares ownership,
 * and the timer remembers its place so that disposing can erase it. RunDue cuts that link before
 * it calls anything.
 */
#include "engine/events/Timers.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/FirstUse.h"
#include "engine/events/FrameWork.h"
#include "engine/platform/Console.h"
#include "engine/time/DateTime.h"
#include "engine/time/Time.h"

namespace Engine {
namespace {

class Timer;
using Queue = std::multimap<std::int64_t, std::shared_ptr<Timer>>;

class Timer final : public Disposable::Target {
public:
    explicit Timer(std::function<void()> action) : action(std::move(action)) {}

    void End() override {
        // Destroyed last, when the entry is gone, so that whatever its captures dispose in turn
        // finds this timer already ended.
        const auto dropped = std::exchange(action, nullptr);
        if (Queue* left = std::exchange(queue, nullptr)) left->erase(place);
    }
    bool HasEnded() const override { return !action; }

    void Run() {
        // Taken out before the call, so the timer counts as ended while it runs. One that an
        // earlier call of the same turn disposed has no action left and does nothing.
        if (const auto due = std::exchange(action, nullptr)) due();
    }

    Queue* queue = nullptr;  ///< null once it is due
    Queue::iterator place;

private:
    std::function<void()> action;
};

// Collects first and runs afterwards, because the calls may set and dispose timers in this same
// queue. At 100, moments 90 and 100 run and 101 stays; equal moments keep the order in which they
// were set.
void RunDue(Queue& queue, std::int64_t now) {
    const auto end = queue.upper_bound(now);
    std::vector<std::shared_ptr<Timer>> due;
    for (auto next = queue.begin(); next != end; next = queue.erase(next)) {
        next->second->queue = nullptr;
        due.push_back(std::move(next->second));
    }
    for (const auto& timer : due) Guarded([&] { timer->Run(); });
}

using Queues = std::array<Queue, 4>;

Queues& AllQueues() {
    static FirstUse<Queues> queues;
    static bool hooked = false;
    if (!hooked) {
        hooked = true;
        At(FrameWork::Timers)
            .Subscribe([] {
                for (std::size_t i = 0; i < queues->size(); ++i)
                    if (!(*queues)[i].empty()) RunDue((*queues)[i], Timers::Now(TimerClock(i)));
            })
            .KeepForever();
    }
    return queues;
}

}  // namespace

Disposable Timers::Set(TimerClock clock, std::int64_t moment, std::function<void()> action) {
    Queue& queue = AllQueues()[std::size_t(clock)];
    auto timer = std::make_shared<Timer>(std::move(action));
    timer->queue = &queue;
    timer->place = queue.emplace(moment, timer);
    return Disposable(std::move(timer));
}

std::int64_t Timers::Now(TimerClock clock) {
    switch (clock) {
        case TimerClock::Frames:
            return Time::FrameNumber();
        case TimerClock::GameTime:
            return std::llround(Time::Now() * TimeSpan::TicksPerSecond);
        case TimerClock::RealTime:
            return std::llround(Time::RealNow() * TimeSpan::TicksPerSecond);
        case TimerClock::LocalDate:
            break;
    }
    return DateTime::Now().ticks;
}

std::int64_t Timers::Ticks(double seconds) {
    // The cut gives 3e17 ticks, which fits 64 bits with room to add the current moment. NaN fails
    // the comparison below and becomes 0.
    constexpr double AThousandYears = 3e10;
    return seconds > 0 ? std::llround(std::min(seconds, AThousandYears) * TimeSpan::TicksPerSecond) : 0;
}

}  // namespace Engine
