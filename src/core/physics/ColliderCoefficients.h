#pragma once

#include <span>

#include "core/physics/OptimizedColliderDictionary.h"
#include "engine/physics/Collision.h"

namespace Vrumble {

/// A collision may have many contacts, and no more of them than this are looked at.
inline constexpr std::size_t ContactLimit = 8;

inline std::span<const Contact> FirstContacts(const Collision& collision, std::size_t limit = ContactLimit) {
    return std::span(collision.contacts).first(std::min(limit, collision.contacts.size()));
}

/// How much of a collision's damage a car takes, by the part of it that was hit.
class ColliderCoefficients : public OptimizedColliderDictionary<float> {
public:
    explicit ColliderCoefficients(std::size_t contactLimit = ContactLimit) : contactLimit(contactLimit) {}

    /// 1 when it has none.
    float GetColliderDmgCoeff(const Collider* collider) const;
    /// The lowest of all own colliders that touch; 1 when no collider has any.
    float GetCoefficient(const Collision& collision);

private:
    std::size_t contactLimit;
};

}  // namespace Vrumble
