#pragma once

#include "core/Vrumble.h"
#include "engine/time/DateTime.h"

namespace Vrumble::Common::Timers {

/// What a caller of `Timer` keeps in order to stop its entry.
class TimerBadge {
public:
    static constexpr float Endless = -1;

    TimerBadge(int id, DateTime startTime, float duration) : id(id), startTime(startTime), duration(duration) {}

    /// How many entries of the kind ran when this one was added; not unique.
    int Id() const { return id; }
    DateTime StartTime() const { return startTime; }
    /// The duration in seconds, or `Endless`.
    float Duration() const { return duration; }
    bool Running() const { return running; }
    void Expire() { running = false; }

private:
    int id;
    DateTime startTime;
    float duration;
    bool running = true;
};

}  // namespace Vrumble::Common::Timers
