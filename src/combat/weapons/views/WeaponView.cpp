/*
 * Finds the car body that a weapon is mounted on, and drops the weapon when it is removed. Remove
 * starts two delays: the first ends in FallOff, which detaches the object, switches on its scrap
 * colliders and leaves it to the physics, and the second destroys it.
 */
#include "combat/weapons/views/WeaponView.h"

#include "core/names/Literals.h"
#include "engine/audio/AudioSource.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/ForceMode.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Sprite.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(WeaponView, BASES(Component) FIELDS(icon, rigidbody, removeEffectColliders, removeSound))

std::string WeaponView::Info() const {
    // "Gun(Clone)" gives "Gun". Without the suffix, find returns npos and substr keeps the whole
    // name.
    return Name().substr(0, Name().find("(Clone)"));
}

Body* WeaponView::Carrier() const {
    // The search starts at the parent because the weapon may have a body of its own, as
    // CollidableWeaponView adds in Remove, and that one is not the car's.
    const Transform* mount = GetTransform().Parent();
    if (!mount) return nullptr;
    const auto* model = mount->GetInParents<VehiclePhysicalModel>();
    return model && model->GetBody() ? model->GetBody() : mount->GetInParents<Body>();
}

void WeaponView::Remove() {
    constexpr float SecondsToFall = 0.5f;
    constexpr float SecondsToVanish = 10;
    Own(Streams::Timer(SecondsToFall).Subscribe([this](Unit) { FallOff(); }));
    // Both delays count from this call, so the fallen weapon remains for about 10 - 0.5 = 9.5
    // seconds.
    DestroyAfter(&Owner(), SecondsToVanish);
}

void WeaponView::FallOff() {
    if (!Owner().IsActive()) return Destroy(&Owner());  // its car is out of the world

    // Must come before the parent is cleared, since Carrier finds the car through it.
    const Body* car = Carrier();
    GetTransform().SetParent(nullptr);
    for (Collider* collider : removeEffectColliders) {
        if (!collider) continue;
        collider->Owner().SetLayer(Literals::LAYER::DESTROYED);  // scrap, which cars drive through
        collider->SetEnabled(true);
    }
    if (rigidbody) {
        rigidbody->SetKinematic(false);
        if (car) rigidbody->SetVelocity(car->Velocity() / 2);  // or it would be out of the picture at once
        // The impulse is divided by the mass: with the 3 kg that CollidableWeaponView sets, 17 N·s
        // adds about 5.7 m/s.
        rigidbody->AddOwnForce(GetTransform().Up() * REMOVE_FORCE, ForceMode::Impulse);
    }
    if (removeSound) removeSound->Play();
}

}  // namespace Vrumble::WeaponSystem
