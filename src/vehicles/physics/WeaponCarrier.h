#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// All that a car knows of its weapons: something carries them, and drops them when the car is wrecked.
class WeaponCarrier : public Component {
    DECLARE_TYPE(WeaponCarrier)
public:
    /// Takes all weapons off. Those that the car would have begun with never come.
    virtual void Dispose() = 0;
};

}  // namespace Vrumble
