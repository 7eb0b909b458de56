#pragma once

#include <unordered_set>
#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Object.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Routine.h"

namespace Engine {
class Body;
}

namespace Vrumble {

/// A shock wave: while it lasts it pushes every body in a ball and hurts vehicles, far more so near the middle.
class ExplosionDamager final : public Component {
    DECLARE_TYPE(ExplosionDamager)
public:
    ExplosionDamager& Init(float duration, float radius, float upwardsModifier, float damage);
    ExplosionDamager& Init(Vector3 position, float duration, float radius, float upwardsModifier, float damage);
    /// Takes the duration, radius, lift and damage of a shock-wave ability.
    template <class AbilityData>
    ExplosionDamager& Init(const AbilityData& data) {
        return Init(data.explosionTime, data.radius, data.upwardsModifier, data.explosionDamage);
    }
    /// These bodies, in place of earlier ones, are neither pushed nor hurt.
    ExplosionDamager& SetExclusion(const std::vector<Body*>& bodies);

    void Explode();
    /// Destroys the explosion's object 3 seconds after the wave.
    void ExplodeAndDestroy();
    // The routines behind `Explode` and `ExplodeAndDestroy`, for callers that wait for the wave's end.
    Routine Caboom();
    Routine CaboomAndDestroy();

    void Destroy();

private:
    static Routine Wave(Handle<ExplosionDamager> damager, bool thenDestroy);
    void Step(Vector3 point);

    Vector3 position;    ///< of the middle, in the object's own space
    float duration = 1;  ///< seconds
    float radius = 5;    ///< m
    float upwardsModifier = 2;
    float pushForceMultiplier = 100;  ///< N for each kg
    float damage = 50;                ///< in each physics step at 1 m; it falls with the fourth power of the distance

    std::unordered_set<ObjectId> exclusions;  ///< bodies
};

}  // namespace Vrumble
