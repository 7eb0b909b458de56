#include "combat/weapons/WeaponSystemInstaller.h"

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(WeaponSystemInstaller, BASES(Component))

void WeaponSystemInstaller::DontAttack(Body& body) {
    excluded.push_back(&body);
}

void WeaponSystemInstaller::ExcludeSelf() {
    if (Body* body = GetInParents<Body>()) DontAttack(*body);
}

}  // namespace Vrumble
