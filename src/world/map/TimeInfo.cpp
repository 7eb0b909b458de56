/*
 * Formats timings for a log, singly or as a table whose rows are padded to line up.
 */
#include "world/map/TimeInfo.h"

#include <algorithm>

#include "engine/base/Format.h"

namespace Vrumble {

std::string TimeInfo::GetTabledView() const {
    return Format("avg: {0:N4} | count {1:D3} | total {2:N4}", CalculateAvg(), count, total);
}

std::string TimeInfo::ToString() const {
    return Format("count {0}, total time {1}, avg {2}", count, total, CalculateAvg());
}

std::vector<std::string> TimeInfo::DictToTableLines(const std::map<std::string, TimeInfo>& times) {
    std::vector<std::pair<std::string, TimeInfo>> rows(times.begin(), times.end());
    // Names with equal counts stay in the map's alphabetical order because the sort is stable.
    std::ranges::stable_sort(rows, {}, [](const auto& row) { return row.second.count; });
    std::size_t width = 0;
    // The longest name plus two spaces: names of 4 and 7 characters give 9.
    for (const auto& [name, time] : rows) width = std::max(width, name.size() + 2);
    std::vector<std::string> lines;
    for (auto& [name, time] : rows) {
        name.resize(width, ' ');
        lines.push_back(name + "| " + time.GetTabledView());
    }
    return lines;
}

}  // namespace Vrumble
