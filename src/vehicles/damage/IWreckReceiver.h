#pragma once

#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

/// A component on a parked car, or on an object above it, that hears when the car is wrecked.
class IWreckReceiver {
public:
    virtual ~IWreckReceiver() = default;

    virtual void OnWrecked(const DamageSource& source) = 0;
};

}  // namespace Vrumble
