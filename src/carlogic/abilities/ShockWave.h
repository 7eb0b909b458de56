#pragma once

#include "carlogic/abilities/PreparedAbility.h"
#include "carlogic/abilities/Tuned.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "engine/types/Reflect.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

class ExplosionDamager;

struct ShockWaveData {
    REFLECT_RECORD(ShockWaveData, FIELDS(cooldownTime, center, radius, pushForceMultiplier, upwardsModifier,
                                         explosionTime, explosionDamage))
    float cooldownTime = 3;            ///< seconds
    Vector3 center{0, 0, 3};           ///< on the car
    float radius = 5;                  ///< m
    float pushForceMultiplier = 9000;  ///< changes nothing
    float upwardsModifier = 3;         ///< m
    float explosionTime = 1;           ///< seconds
    float explosionDamage = 500;       ///< in each physics step, one metre from the centre
};

/// Stops the car and slams its scoop on the road, which throws everything around into the air.
class ShockWave final : public Tuned<PreparedAbility, ShockWaveData> {
    DECLARE_TYPE(ShockWave)
public:
    void Activate() override;

protected:
    float CooldownTime() const override { return data.cooldownTime; }

private:
    Routine UseRoutine();
    /// Turns the scoop about its x axis to so many degrees, by the given part of the rest in a second.
    Routine TurnScoop(float target, float rate);

    Handle<Transform> scoop;
    Handle<ExplosionDamager> boomTemplate;

    RoutineHandle currentUseRoutine;
    float scoopAngle = 0;  ///< degrees
};

}  // namespace Vrumble
