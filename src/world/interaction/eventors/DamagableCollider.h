#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Collision.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Marks the colliders of its object as a part of a car that takes more or less damage than the rest.
class DamagableCollider final : public Component {
    DECLARE_TYPE(DamagableCollider)
public:
    float DamageCoefficient() const { return damageCoefficient; }
    /// Whether the contact is with one of its colliders.
    bool IsEntrantOfContact(const Contact& contact) const;

protected:
    void OnCreate() override;

private:
    float damageCoefficient = 1;

    std::vector<Handle<Collider>> colls;
};

}  // namespace Vrumble
