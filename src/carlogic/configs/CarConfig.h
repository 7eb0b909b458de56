#pragma once

#include <optional>
#include <string>

#include "carlogic/configs/BiaxialChassisConfig.h"
#include "carlogic/configs/OldEngineConfig.h"
#include "carlogic/configs/RigidbodyConfig.h"
#include "core/storage/JsonSaveLoadable.h"
#include "engine/types/Reflect.h"
#include "vehicles/stats/HullStats.h"

namespace Vrumble {

class CarBehaviour;
class Car_2axle_OldEngine;

/// How a two-axle car is tuned, kept apart from its template so that it can be edited while the car drives.
struct CarConfig : JsonSaveLoadable<CarConfig> {
    DECLARE_RECORD(CarConfig)
    int level = 1;  ///< changes nothing
    HullStats hull;
    RigidbodyConfig rigidbody;
    OldEngineConfig engine;
    BiaxialChassisConfig chassis;

    static CarConfig Capture(const Car_2axle_OldEngine& car);
    void Apply(Car_2axle_OldEngine& car) const;

    /// The built-in one of its model. Nothing when there is none, or when it is damaged, which the console tells.
    static std::optional<CarConfig> GetFromResources(const CarBehaviour& car);
    /// Applies the built-in one, and over it the car's level in the garage. Without one the car stays as it is.
    static void TryApplyFromResources(Car_2axle_OldEngine& car);

    std::string GetDifferencesInfo(const CarConfig&) const { return "(will be available in future)"; }
};

}  // namespace Vrumble
