/*
 * Takes the five values that upgrades work with out of a car or its configuration, writes them
 * back, and converts them to points. Reading from a car goes through a full `GetConfig`, so the
 * car needs its engine and axles.
 */
#include "carlogic/configs/CarRawStats.h"

#include "carlogic/cars/Car_2axle_OldEngine.h"
#include "carlogic/configs/CarConfig.h"
#include "carlogic/engines/OldEngineStats.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

RawStats CarRawStats::FromCar(const Car_2axle_OldEngine& car) {
    return FromConfig(car.GetConfig());
}

RawStats CarRawStats::FromConfig(const CarConfig& config) {
    // The values are matched by position, so their order must stay that of the fields in
    // `RawStats`.
    return {config.hull.integrity, config.hull.armor, config.engine.torque.maxValue, config.engine.boost.maxValue,
            config.engine.turn.maxValue};
}

void CarRawStats::ApplyToCar(const RawStats& stats, Car_2axle_OldEngine& car) {
    car.GetOldHull().SetStats({stats.integrity, stats.armor});
    OldEngineStats& engine = car.EngineStats();
    // Only the peaks change; the shapes of the curves and the engine's top speed stay as they
    // were.
    engine.torqueCurve.maxValue = stats.torque;
    engine.boostCurve.maxValue = stats.boost;
    engine.turnCurve.maxValue = stats.turn;
}

StatPoints CarRawStats::GetStatPointsFromCar(const Car_2axle_OldEngine& car) {
    const RawStats stats = FromCar(car);
    const StatPoints points = CarUpgradeSettings::Current().RawStatsToPoints(stats);
    Console::Log(Format("converting raw {0} to {1}", stats, points));
    return points;
}

}  // namespace Vrumble
