#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"
#include "engine/physics/Collision.h"
#include "engine/platform/services/Service.h"

namespace Engine {
class Component;
}

namespace Vrumble {

/// Who or what caused a damage. It names itself for logs and analytics, also when the thing is gone.
class DamageSource {
public:
    enum class Kind : std::uint8_t {
        Named,      ///< a reason that is no thing: "Timer"
        Typed,      ///< a kind of thing, such as a powerup's
        Weapon,     ///< mounted on the initiator
        Component,  ///< a thing in the world
        Collision,  ///< a thing that was run into
    };

    DamageSource() = default;
    static DamageSource FromName(std::string name);
    static DamageSource FromType(const TypeInfo& type);
    template <class T>
    static DamageSource FromType() {
        return FromType(TypeOf<T>());
    }
    static DamageSource FromWeapon(Body* owner, std::string weaponName);
    /// Reads the component's name, class, tag and layer once.
    static DamageSource Create(const Component& component);
    /// The other side of the collision; its body becomes the initiator.
    static DamageSource FromCollision(const Collision& collision);

    Kind GetKind() const { return kind; }
    const std::string& Name() const { return name; }
    const std::string& Type() const { return type; }

    /// The body that is to blame, or null.
    Body* Initiator() const { return initiator; }
    void SetInitiator(Body* value);

    /// "Timer", "BoxCollider::Wall" or "BoxCollider::Hood (Truck)"
    std::string GetInfo() const;
    /// What analytics tell of it.
    Services::Values GetInfoMap() const;

    /// Alike, not the very same: kind, name and type.
    bool operator==(const DamageSource& other) const {
        return kind == other.kind && name == other.name && type == other.type;
    }

private:
    DamageSource(Kind kind, std::string name, std::string type)
        : kind(kind), name(std::move(name)), type(std::move(type)) {}

    Kind kind = Kind::Named;
    std::string name = "unnamed";
    std::string type = "unnamed";
    Handle<Body> initiator;

    // Of a component.
    std::string tag;
    int layer = -1;
    std::string bodyName;  ///< "" when what was run into has no body
};

}  // namespace Vrumble
