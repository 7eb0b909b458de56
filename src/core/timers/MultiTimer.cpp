/*
 * Collects elapsed ticks and joins them into one line of text.
 */
#include "core/timers/MultiTimer.h"

#include "engine/base/NumberText.h"
#include "engine/base/Text.h"

namespace Vrumble::Utils {

// The stopwatch runs from here on, so measures work without `BeginMeasure`; more than `capacity`
// of them still fit.
MultiTimer::MultiTimer(std::size_t capacity) {
    timings.reserve(capacity);
    timer.Start();
}

std::string MultiTimer::GetAllTimings(std::string_view format) const {
    std::vector<std::string> texts;
    for (const std::int64_t ticks : timings) texts.push_back(ToText(ticks, format));
    return "measures: " + Join(texts, ", ");
}

}  // namespace Vrumble::Utils
