#include "vehicles/damage/DamageSource.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DamageSource DamageSource::FromName(std::string name) {
    return DamageSource(Kind::Named, name, name);
}

DamageSource DamageSource::FromType(const TypeInfo& type) {
    return DamageSource(Kind::Typed, std::string(type.name), std::string(type.name));
}

DamageSource DamageSource::FromWeapon(Body* owner, std::string weaponName) {
    DamageSource source(Kind::Weapon, std::move(weaponName), "Weapon");
    source.initiator = owner;
    return source;
}

DamageSource DamageSource::Create(const Component& component) {
    DamageSource source(Kind::Component, component.Name(), std::string(component.GetType().name));
    source.tag = component.Owner().Tag();
    source.layer = component.Owner().Layer();
    return source;
}

DamageSource DamageSource::FromCollision(const Collision& collision) {
    const Collider* collider = collision.collider;
    DamageSource source = collider ? Create(*collider) : DamageSource();
    source.kind = Kind::Collision;
    source.initiator = collision.body;
    if (const Body* body = collision.body) source.bodyName = body->Name();
    return source;
}

void DamageSource::SetInitiator(Body* value) {
    initiator = value;
}

std::string DamageSource::GetInfo() const {
    if (kind != Kind::Component && kind != Kind::Collision) return name;
    return type + "::" + name + (bodyName.empty() ? "" : " (" + bodyName + ")");
}

Services::Values DamageSource::GetInfoMap() const {
    Services::Values map{{"scr_name", name}};
    if (!type.empty() && type != name) map.emplace_back("type", type);
    if (kind == Kind::Component || kind == Kind::Collision) {
        map.emplace_back("layer", std::int64_t(layer));
        map.emplace_back("tag", tag);
    }
    if (kind == Kind::Collision) map.emplace_back("rigidbody", bodyName);
    return map;
}

}  // namespace Vrumble
