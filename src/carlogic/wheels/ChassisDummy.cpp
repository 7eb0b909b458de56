/*
 * Turns each wheel of the chassis into a loose physics body and throws it with one blast from the
 * chassis position.
 */
#include "carlogic/wheels/ChassisDummy.h"

#include "carlogic/wheels/WheelDummy.h"
#include "core/names/Literals.h"
#include "engine/physics/Body.h"
#include "engine/physics/ForceMode.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(ChassisDummy, BASES(Chassis) FIELDS(wheels, explosionForce, upwardsModifier, radius))

void ChassisDummy::CrashWheels() {
    constexpr float WheelMass = 50;  // kg
    for (WheelDummy* wheel : wheels) {
        if (!wheel) continue;
        SceneObject& object = wheel->Owner();
        object.SetLayer(Literals::LAYER::DESTROYED);
        object.Add<SphereCollider>();
        auto* body = object.Add<Body>();
        // The mass has to be set before the blast, since an impulse is divided by it: 1000 N·s on
        // 50 kg gives 20 m/s before any falloff.
        body->SetMass(WheelMass);
        body->AddExplosion(explosionForce, GetTransform().Position(), radius, upwardsModifier, ForceMode::Impulse);
    }
}

}  // namespace Vrumble
