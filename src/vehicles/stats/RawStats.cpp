/*
 * Reduces a car's stats to the five numbers that upgrades change, writes them back, and works out
 * what levels add. `FromArcadeStats` and `Modify` mirror each other; `FromProgression` builds on
 * `FromPoints` and fills in the integrity.
 */
#include "vehicles/stats/RawStats.h"

#include "vehicles/stats/ArcadeCarStats.h"
#include "vehicles/stats/StatText.h"

namespace Vrumble {

DEFINE_TYPE(RawStats, FIELDS(integrity, armor, torque, boost, turn))

RawStats RawStats::FromArcadeStats(const ArcadeCarStats& stats) {
    return {stats.hull.integrity, stats.hull.armor, stats.engine.torqueCurve.maxValue, stats.engine.boostCurve.maxValue,
            stats.engine.turnCurve.maxValue};
}

// Only the curves' maximum values change. Their shapes, the top speed and the chassis stay as they
// were.
void RawStats::Modify(ArcadeCarStats& stats) const {
    stats.SetHullStats(integrity, armor);
    stats.engine.torqueCurve.maxValue = torque;
    stats.engine.boostCurve.maxValue = boost;
    stats.engine.turnCurve.maxValue = turn;
}

// A power point counts for both torque and boost: 3 points at 10 and 0.5 each give 30 and 1.5.
RawStats RawStats::FromPoints(const RawStats& perLvlValues, StatPoints points) {
    return {0, perLvlValues.armor * float(points.armor), perLvlValues.torque * float(points.power),
            perLvlValues.boost * float(points.power), perLvlValues.turn * float(points.mobility)};
}

RawStats RawStats::FromProgression(const RawStats& perLvl, const std::vector<CarStat>& progression, int level,
                                   int sinceLevel) {
    RawStats delta = FromPoints(perLvl, StatPoints(progression, level, sinceLevel));
    // Counts levels, not points: from level 2 to 5 at 8 each, it adds 24.
    delta.integrity = perLvl.integrity * float(level - sinceLevel);
    return delta;
}

OrderedMap<std::string, float> RawStats::ToDictionary() const {
    return {{"integrity", integrity}, {"armor", armor}, {"torque", torque}, {"boost", boost}, {"turn", turn}};
}

std::string RawStats::ToString() const {
    return "stats: " + StatText(ToDictionary());
}

}  // namespace Vrumble
