#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/Vrumble.h"
#include "engine/time/Stopwatch.h"

namespace Vrumble::Utils {

/// Notes how long each of several steps took since the last `BeginMeasure`, in ticks of 100 ns.
class MultiTimer {
public:
    explicit MultiTimer(std::size_t capacity = 32);

    void BeginMeasure() { timer.Restart(); }
    void WriteMeasure() { timings.push_back(timer.ElapsedTicks()); }
    std::string GetAllTimings(std::string_view format = "0,0") const;

private:
    Stopwatch timer;
    std::vector<std::int64_t> timings;
};

}  // namespace Vrumble::Utils
