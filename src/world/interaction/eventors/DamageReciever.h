#pragma once

#include "world/interaction/eventors/ColliderEventor.h"

namespace Vrumble {

/// A part of a car that takes more or less damage than the rest, and tells of what hits it.
class DamageReciever final : public ColliderEventor {
    DECLARE_TYPE(DamageReciever)
public:
    float DamageCoefficient() const { return damageCoefficient; }

private:
    float damageCoefficient = 1;
};

}  // namespace Vrumble
