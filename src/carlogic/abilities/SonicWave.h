#pragma once

#include "carlogic/abilities/Ability.h"
#include "carlogic/abilities/Tuned.h"
#include "engine/math/Vector3.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

struct SonicWaveData {
    REFLECT_RECORD(SonicWaveData, FIELDS(thresholdSpeed, center, radius, pushForceMultiplier, maxForce))
    float thresholdSpeed = 120;       ///< km/h
    Vector3 center{0, 0, 3.2f};       ///< on the car
    float radius = 8;                 ///< m
    float pushForceMultiplier = 800;  ///< for each kg
    float maxForce = 90000;           ///< limits that product
};

/// Above a speed, pushes away whatever is in front of the car.
class SonicWave final : public Tuned<Ability, SonicWaveData> {
    DECLARE_TYPE(SonicWave)
protected:
    void OnPhysicsStep() override;
};

}  // namespace Vrumble
