/*
 * Maps the effect's two hooks onto the active flag of its own object; `inverseEffect` swaps the
 * two values.
 */
#include "core/effects/ActiveStateEffect.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(ActiveStateEffect, BASES(ActivableEffectHost) FIELDS(inverseEffect))

void ActiveStateEffect::OnActivate() {
    Owner().SetActive(!inverseEffect);
}

void ActiveStateEffect::OnDeactivate() {
    // Switching the object off may lead back to Deactivate through OnDisable; the base has cleared
    // its flag by then, so that call does nothing.
    Owner().SetActive(inverseEffect);
}

}  // namespace Vrumble
