#pragma once

#include <string>

#include "carlogic/configs/FrictionCurveConfig.h"
#include "core/storage/JsonSaveLoadable.h"
#include "engine/math/Vector3.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class CarController_old;

/// How an old controller is tuned: the flat form of a `CarConfig`.
struct CarConfig_prev : JsonSaveLoadable<CarConfig_prev> {
    REFLECT_RECORD(CarConfig_prev,
                   FIELDS(integrity, armor, centerOfMassOffset, mass, drag, angularDrag, maxTorque, maxSpeed,
                          maxSteerAngle, steer_speedCutoff, steer_torqueCutoff, forwardFriction, sidewaysFriction))
    static constexpr const char* NoDifferences = "No differences";

    float integrity = 100;
    float armor = 0;
    Vector3 centerOfMassOffset;       ///< m from where the template has it
    float mass = 1500;                ///< kg
    float drag = 0.1f;                ///< 1/s
    float angularDrag = 0.1f;         ///< 1/s
    float maxTorque = 1500;           ///< N·m
    float maxSpeed = 100;             ///< km/h
    float maxSteerAngle = 30;         ///< degrees
    float steer_speedCutoff = 0.5f;   ///< the part of the top speed that full steering takes away
    float steer_torqueCutoff = 0.5f;  ///< the part of the torque that full steering takes away
    FrictionCurveConfig forwardFriction;
    FrictionCurveConfig sidewaysFriction;

    /// Applies the built-in one of its model. Without one, or with a damaged one, the car stays as it is.
    static void TryApplyFromResources(CarController_old& car);
    /// What the other has more or less of, in colours.
    std::string GetDifferencesInfo(const CarConfig_prev& other) const;
};

}  // namespace Vrumble
