#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// Adds up how long something took, for a table in a log.
struct TimeInfo {
    std::uint64_t count = 0;
    double total = 0;

    double CalculateAvg() const { return total / double(count); }
    std::string GetTabledView() const;
    std::string ToString() const;

    /// A line for each name, the smallest count first.
    static std::vector<std::string> DictToTableLines(const std::map<std::string, TimeInfo>& times);
};

}  // namespace Vrumble
