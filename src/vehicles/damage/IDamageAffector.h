#pragma once

#include "vehicles/damage/Damage.h"

namespace Vrumble {

/// Changes a hit before it is dealt.
class IDamageAffector {
public:
    virtual ~IDamageAffector() = default;

    virtual void Affect(Damage& damage) const = 0;
};

}  // namespace Vrumble
