#pragma once

#include <cstdint>
#include <utility>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// A range of whole numbers, both ends included. It is at most 65535 long; longer ones wrap around.
class IntSpan {
    DECLARE_RECORD(IntSpan)

    constexpr IntSpan() = default;
    constexpr IntSpan(std::pair<std::int32_t, std::int32_t> ends) : IntSpan(Create(ends.first, ends.second)) {}
    /// Makes a span from two ends in any order.
    static constexpr IntSpan Create(std::int32_t v1, std::int32_t v2) {
        IntSpan span;
        span.since = v1 < v2 ? v1 : v2;
        span.duration = std::uint16_t(v1 < v2 ? std::int64_t(v2) - v1 : std::int64_t(v1) - v2);
        return span;
    }

    constexpr std::int32_t Min() const { return since; }
    constexpr std::int32_t Max() const { return since + duration; }
    constexpr bool Contains(std::int32_t value) const { return Min() <= value && value <= Max(); }
    std::int32_t RollRandom() const;

    constexpr bool operator==(const IntSpan&) const = default;

private:
    std::int32_t since = 0;
    std::uint16_t duration = 0;
};

}  // namespace Vrumble
