#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble::Utils {

/// Adds up measured times.
class TimeHolder {
    REFLECT_RECORD(TimeHolder, FIELDS(time, lastValue, iterations))
public:
    void Reset() { *this = TimeHolder(); }
    /// Adds a measurement, in milliseconds.
    void IncreaseTime(double value);

    std::uint32_t Iterations() const { return iterations; }
    double LastValue() const { return lastValue; }
    double Average() const { return time / iterations; }
    /// Iterations in a millisecond.
    double Rate() const { return iterations / time; }

    std::string ToString(std::string_view taskName = "") const;

private:
    double time = 0;       ///< milliseconds
    double lastValue = 0;  ///< milliseconds; the last one added
    std::uint32_t iterations = 0;
};

}  // namespace Vrumble::Utils
