#pragma once

#include "carlogic/wheels/AbstractWheel.h"

namespace Engine {
class WheelCollider;
}  // namespace Engine

namespace Vrumble {

/// A wheel of a parked car, which carries nothing.
class WheelDummy final : public AbstractWheel {
    DECLARE_TYPE(WheelDummy)
public:
    WheelCollider* GetCollider() const override { return nullptr; }
};

}  // namespace Vrumble
