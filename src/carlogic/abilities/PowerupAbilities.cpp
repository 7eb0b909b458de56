/*
 * Turns abilities into powerups: each effect builds its set and hands it to ActivatePowerups,
 * which they all share. Only the force field keeps something of its own, an object on the car and
 * a mark of immunity that outlasts the powerup.
 */
#include "carlogic/abilities/PowerupAbilities.h"

#include "carlogic/ai/Clone.h"
#include "combat/explosions/PhysicsEffects.h"
#include "combat/powerups/Ghost.h"
#include "combat/powerups/OilLeak.h"
#include "combat/powerups/PhysicalImmunity.h"
#include "combat/powerups/Powerup.h"
#include "combat/powerups/Shield.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(AcidDrop, BASES(PowerupAbility))
DEFINE_TYPE(Charge, BASES(PowerupAbility) FIELDS(coeff))
DEFINE_TYPE(Hyperjump, BASES(PowerupAbility) FIELDS(coeff))
DEFINE_TYPE(CloneAbility, BASES(PowerupAbility))
DEFINE_TYPE(ForceField, BASES(PowerupAbility) FIELD_AS("template", fieldTemplate) FIELDS(armorIncrease))

void AcidDrop::ApplyEffect() {
    const auto leak = Powerup::Create<OilLeak>();
    leak->SetCustomName("AcidDrop");
    ActivatePowerups({leak});
}

void Charge::ApplyEffect() {
    ActivatePowerups({CreateSpeedUp(coeff), Powerup::Create<Shield>()});
}

void Hyperjump::ApplyEffect() {
    ActivatePowerups({CreateSpeedUp(coeff), Powerup::Create<Ghost>()});
}

void CloneAbility::ApplyEffect() {
    ActivatePowerups({Powerup::Create<Clone>()});
}

void ForceField::ApplyEffect() {
    // Created at the first use as a child of the car, then only switched on and off. Without a
    // template the immunity still works, just with nothing to see.
    if (!affector && fieldTemplate) affector = Instantiate(*fieldTemplate, &GetTransform());
    if (affector) affector->SetActive(true);
    PhysicsEffects::MarkAsImmune(CarBody());
    const auto immunity = Powerup::Create<PhysicalImmunity>();
    immunity->ArmorIncrease = armorIncrease;
    ActivatePowerups({immunity});
}

void ForceField::Deactivate() {
    // The base goes first, because ending the powerup removes the mark that is set again below. In
    // the other order the car would be left without it.
    PowerupAbility::Deactivate();
    if (!affector) return;
    affector->SetActive(false);
    PhysicsEffects::MarkAsImmune(CarBody());  // the powerup has just taken the mark along
}

void ForceField::OnDestroy() {
    // Forgotten before the base cleans up, so that a Deactivate called from there returns early
    // and doesn't mark a car that is going away.
    affector = nullptr;
    PowerupAbility::OnDestroy();
    // The mark is kept outside the car, so it has to be taken back here. The body may already be
    // gone, hence the check.
    if (const auto* body = Get<Body>()) PhysicsEffects::RemoveFromImmunes(*body);
}

}  // namespace Vrumble
