#pragma once

#include <cstdint>

#include "engine/time/Clock.h"

namespace Engine {

/// Measures real time in ticks of 100 ns. Stands still until it is started.
class Stopwatch {
public:
    /// Goes on from where the watch stopped.
    void Start() {
        if (!running) startedAt = Clock::Current().Nanoseconds();
        running = true;
    }
    void Stop() {
        elapsed = ElapsedNanoseconds();
        running = false;
    }
    /// Stops at zero.
    void Reset() { *this = Stopwatch(); }
    void Restart() {
        Reset();
        Start();
    }

    bool IsRunning() const { return running; }
    std::int64_t ElapsedTicks() const { return ElapsedNanoseconds() / 100; }
    double ElapsedMilliseconds() const { return double(ElapsedNanoseconds()) / 1e6; }

private:
    std::int64_t ElapsedNanoseconds() const {
        return running ? elapsed + Clock::Current().Nanoseconds() - startedAt : elapsed;
    }

    std::int64_t startedAt = 0;
    std::int64_t elapsed = 0;
    bool running = false;
};

}  // namespace Engine
