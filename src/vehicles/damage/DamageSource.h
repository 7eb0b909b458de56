#pragma once

#include <string>
#include <variant>
#include "core/Vrumble.h"
#include "core/values/FloatSpan.h"
#include "engine/physics/Collision.h"
#include "engine/platform/services/Service.h"
#include "engine/scene/Component.h"

namespace Vrumble {

struct Damage;

/// A reason that is no thing: "Timer".
struct NamedDamageSource {};

/// A kind of thing, such as a powerup's.
struct TypedDamageSource {
    const TypeInfo* systemType = nullptr;
};

/// A weapon that is mounted on the initiator.
struct WeaponDamageSource {};

/// A thing in the world, as it was when it did the damage.
struct ComponentDamageSource {
    static constexpr const char* kLayer = "layer";
    static constexpr const char* kTag = "tag";

    Handle<const Component> component;
    std::string tag;
    int layer = -1;
};

/// A collider that was run into.
struct CollisionDamageSource : ComponentDamageSource {
    static constexpr const char* kRigidbody = "rigidbody";

    std::string bodyName;  ///< "" when the collider has no body
};

/// Who or what caused a damage. It names itself for logs and analytics, also when the thing is gone.
class DamageSource {
public:
    static constexpr const char* kSrcName = "scr_name";
    static constexpr const char* kType = "type";

    DamageSource() = default;
    static DamageSource Unknown() { return {}; }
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

    /// What only that kind of source knows: `As<CollisionDamageSource>()`. Null for another kind.
    template <class TKind>
    const TKind* As() const {
        return std::get_if<TKind>(&kind);
    }
    const std::string& Name() const { return name; }
    const std::string& Type() const { return type; }

    /// The body that is to blame, or null. For a car that the player has lost he answers with his present one.
    Body* Initiator() const;
    void SetInitiator(Body* value);

    /// A hit that comes from this source.
    Vrumble::Damage Damage(float amount, float armorIgnore = 0) const;
    /// A hit with a random amount from the span.
    Vrumble::Damage Damage(FloatSpan span, float armorIgnore = 0) const;

    /// "Timer", "BoxCollider::Wall" or "BoxCollider::Hood (Truck)"
    std::string GetInfo() const;
    /// What analytics tell of it.
    Services::Values GetInfoMap() const;

    /// Alike, not the very same: kind, name and type.
    bool operator==(const DamageSource& other) const {
        return kind.index() == other.kind.index() && name == other.name && type == other.type;
    }

private:
    using Kind = std::variant<NamedDamageSource, TypedDamageSource, WeaponDamageSource, ComponentDamageSource,
                              CollisionDamageSource>;

    DamageSource(Kind kind, std::string name, std::string type)
        : kind(std::move(kind)), name(std::move(name)), type(std::move(type)) {}
    /// Null unless a component or a collision did the damage.
    const ComponentDamageSource* AsThing() const;

    Kind kind;
    std::string name = "unnamed";
    std::string type = "unnamed";
    Handle<Body> initiator;
};

/// The hash that goes with the equality of sources, for keyed collections.
struct DamageSourceEqualityComparer {
    std::size_t operator()(const DamageSource& source) const { return std::hash<std::string>()(source.Name()); }
};

}  // namespace Vrumble
