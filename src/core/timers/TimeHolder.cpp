/*
 * Sums up measurements and describes them as text.
 */
#include "core/timers/TimeHolder.h"

#include "engine/base/Format.h"

namespace Vrumble::Utils {

void TimeHolder::IncreaseTime(double value) {
    time += value;
    lastValue = value;
    ++iterations;
}

std::string TimeHolder::ToString(std::string_view taskName) const {
    std::string text = Format("total {0} time of {1} iterations is {2:N4} ms", taskName, iterations, time);
    // Without time there is no average to show; 12 ms in 3 iterations give 4.0000.
    if (time > 0) text += Format("; avg {0:N4}", Average());
    return text;
}

}  // namespace Vrumble::Utils
