/*
 * Converts sets of stats and lists of upgrade steps into points per stat, and points into text. A
 * level range is summed step by step through `operator+`.
 */
#include "vehicles/stats/StatPoints.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "vehicles/stats/StatText.h"

namespace Vrumble {

DEFINE_TYPE(StatPoints, FIELDS(power, armor, mobility))

StatPoints::StatPoints(const std::vector<CarStat>& progression, int dueLevel, int sinceLevel) {
    if (sinceLevel < 1) throw OutOfRangeError("sinceLevel", "levels start at 1");
    // Keeps `level - 1` inside the list. With three entries and `dueLevel` 9 it becomes 3, so
    // entries 0 and 1 are added; a `sinceLevel` of 3 or more then adds nothing.
    dueLevel = std::clamp(dueLevel, 0, int(progression.size()));
    for (int level = sinceLevel; level < dueLevel; ++level) *this = *this + progression[level - 1];
}

StatPoints StatPoints::FromSingleStat(CarStat stat, bool positiveDelta) {
    const auto points = [&](CarStat one) { return Includes(stat, one) ? (positiveDelta ? 1 : -1) : 0; };
    return {points(CarStat::Power), points(CarStat::Armor), points(CarStat::Mobility)};
}

OrderedMap<std::string, std::int32_t> StatPoints::ToDictionary() const {
    return {{"power", power}, {"armor", armor}, {"mobility", mobility}};
}

std::string StatPoints::ToString() const {
    return "points: " + StatText(ToDictionary());
}

}  // namespace Vrumble
