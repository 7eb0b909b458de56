#pragma once

#include <vector>

#include "combat/explosions/Force.h"
#include "combat/explosions/SparedBodies.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "core/names/Literals.h"
#include "engine/physics/LayerMatrix.h"
#include "engine/scene/Handle.h"
#include "vehicles/damage/Damage.h"

namespace Engine {
class Body;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class VehicleController;

/// A blast that hurts and pushes each car in a sphere once. It can be blown any number of times.
class Explosion final : public WeaponSystem::IAttackProvider {
    DECLARE_RECORD(Explosion)
public:
    /// Blows at `origin`, and returns what it did to each car that it hurt.
    std::vector<DamageResult> Boom() const;
    std::vector<DamageResult> Boom(Vector3 position);

    /// Keeps the explosion from hurting or pushing that body.
    void DontAttack(const Body& body) override;
    /// Takes damage and armour ignore from the weapon.
    void Init(const WeaponSystem::IWeapon& weapon) override;
    void Attack(const Transform& attackOrigin) override;
    Event<const WeaponSystem::AttackResult&>& AttackProvided() override { return attackProvided; }
    /// The body that is to blame, or null.
    Body* Initiator() const { return initiator; }
    void SetInitiator(Body* value);
    /// The hit that each victim takes.
    Damage GetDamage() const;

    LayerMask layerMask = Layers({Literals::LAYER::CAR});
    float radius = 2;  ///< m
    Force force;
    float damage = 25;
    float armorIgnore = 0;
    bool useFX = false;                  ///< shows the effect, and shakes a camera that sees it
    Handle<SceneObject> effectTemplate;  ///< that of a wrecked car when none is set
    bool damagePlayer = true;            ///< the player's car is pushed in any case
    Vector3 origin;

private:
    /// Subscribers stay with the explosion that they asked; a copy begins without any.
    struct OwnEvent : Event<const WeaponSystem::AttackResult&> {
        OwnEvent() = default;
        OwnEvent(const OwnEvent&) : Event() {}
        OwnEvent& operator=(const OwnEvent&) { return *this; }
    };

    std::vector<Handle<VehicleController>> FindVictims() const;
    void ShowEffect() const;

    Handle<Body> initiator;
    SparedBodies spared;
    OwnEvent attackProvided;
};

}  // namespace Vrumble
