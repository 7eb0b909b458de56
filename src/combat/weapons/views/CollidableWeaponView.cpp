#include "combat/weapons/views/CollidableWeaponView.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(CollidableWeaponView, BASES(WeaponView) FIELDS(colliders))

void CollidableWeaponView::Init() {
    const Body* car = Carrier();
    if (!car) return;
    SetLayer(car->Owner().Layer());
    followingLayer =
        Own(car->Owner().LayerChanged().Subscribe([this](SceneObject& object) { SetLayer(object.Layer()); }));
}

void CollidableWeaponView::Remove() {
    constexpr float ScrapMass = 3;  // kg
    followingLayer.Dispose();
    // Until it falls it is a body of its own inside the car, and must not push anything.
    for (Collider* collider : colliders)
        if (collider) collider->SetEnabled(false);
    rigidbody = Owner().Add<Body>();
    rigidbody->SetKinematic(true);
    rigidbody->SetMass(ScrapMass);
    WeaponView::Remove();
}

void CollidableWeaponView::SetLayer(int layer) const {
    for (const Collider* collider : colliders)
        if (collider) collider->Owner().SetLayer(layer);
}

}  // namespace Vrumble::WeaponSystem
