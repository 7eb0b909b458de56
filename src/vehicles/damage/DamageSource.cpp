/*
 * Builds the record of who or what caused a damage, and reads it back for blame and analytics. The
 * factories copy names, tag and layer out of the live objects at once, so these texts outlast
 * them. The kind held in the variant then decides what GetInfo and GetInfoMap add to the name.
 * Damage puts a copy of the source into a hit, which carries it to whatever is hurt.
 */
#include "vehicles/damage/DamageSource.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/Damage.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DamageSource DamageSource::FromName(std::string name) {
    // Name and type are the same text here, so GetInfoMap leaves the type out.
    return DamageSource(NamedDamageSource(), name, name);
}

DamageSource DamageSource::FromType(const TypeInfo& type) {
    return DamageSource(TypedDamageSource{&type}, std::string(type.name), std::string(type.name));
}

DamageSource DamageSource::FromWeapon(Body* owner, std::string weaponName) {
    DamageSource source(WeaponDamageSource(), std::move(weaponName), "Weapon");
    source.initiator = owner;
    return source;
}

DamageSource DamageSource::Create(const Component& component) {
    return DamageSource(ComponentDamageSource{&component, component.Owner().Tag(), component.Owner().Layer()},
                        component.Name(), std::string(component.GetType().name));
}

DamageSource DamageSource::FromCollision(const Collision& collision) {
    const Collider* collider = collision.collider;
    // Without a collider the source keeps the name "unnamed", yet it still becomes a collision
    // below.
    DamageSource source = collider ? Create(*collider) : Unknown();
    const Body* body = collision.body;
    // AsThing points into source.kind, so the thing is copied into the new value before the
    // assignment replaces what it points to.
    source.kind =
        CollisionDamageSource{collider ? *source.AsThing() : ComponentDamageSource(), body ? body->Name() : ""};
    source.initiator = collision.body;
    return source;
}

Body* DamageSource::Initiator() const {
    const VehicleController* player = VehicleRegistry::CurrentPlayer();
    // Worked out at each call and not stored, so the answer of one source can change when the
    // player changes cars.
    return player && VehicleRegistry::HasBeenPlayer(initiator) ? player->GetBody() : initiator.Get();
}

void DamageSource::SetInitiator(Body* value) {
    initiator = value;
}

Damage DamageSource::Damage(float amount, float armorIgnore) const {
    return {.amount = amount, .armorIgnore = armorIgnore, .source = *this};
}

Damage DamageSource::Damage(FloatSpan span, float armorIgnore) const {
    return Damage(span.RollRandom(), armorIgnore);
}

const ComponentDamageSource* DamageSource::AsThing() const {
    // The variant matches exact types only: a collision isn't found as its base, so it has to be
    // asked for separately.
    if (const auto* collision = As<CollisionDamageSource>()) return collision;
    return As<ComponentDamageSource>();
}

std::string DamageSource::GetInfo() const {
    if (!AsThing()) return name;
    const auto* collision = As<CollisionDamageSource>();
    return type + "::" + name + (collision && !collision->bodyName.empty() ? " (" + collision->bodyName + ")" : "");
}

Services::Values DamageSource::GetInfoMap() const {
    Services::Values map{{kSrcName, name}};
    if (!type.empty() && type != name) map.emplace_back(kType, type);
    if (const ComponentDamageSource* thing = AsThing()) {
        map.emplace_back(ComponentDamageSource::kLayer, std::int64_t(thing->layer));
        map.emplace_back(ComponentDamageSource::kTag, thing->tag);
    }
    // Unlike GetInfo, this passes the body's name on even when it is empty.
    if (const auto* collision = As<CollisionDamageSource>())
        map.emplace_back(CollisionDamageSource::kRigidbody, collision->bodyName);
    return map;
}

}  // namespace Vrumble
