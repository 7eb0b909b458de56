#pragma once

#include "vehicles/stats/RawStats.h"
#include "vehicles/stats/StatPoints.h"

namespace Vrumble {

struct CarConfig;
class Car_2axle_OldEngine;

/// What upgrades change, read from and written to an older two-axle car.
namespace CarRawStats {

RawStats FromCar(const Car_2axle_OldEngine& car);
RawStats FromConfig(const CarConfig& config);
void ApplyToCar(const RawStats& stats, Car_2axle_OldEngine& car);
StatPoints GetStatPointsFromCar(const Car_2axle_OldEngine& car);

}  // namespace CarRawStats

}  // namespace Vrumble
