#pragma once

#include <cstdint>

#include "combat/explosions/Force.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"

namespace Engine {
class Body;
}

namespace Vrumble {

/// Pushes one body when a designer's event tells it to.
class ForceApplyer final : public Component {
    DECLARE_TYPE(ForceApplyer)
public:
    enum class DirectionMode : std::uint8_t { Local, Global };

    void Impact();

private:
    Handle<Body> target;  ///< the own object's when none is set
    Force force;
    DirectionMode directionMode = DirectionMode::Local;
    Vector3 direction = Vector3::Forward();
    bool forceMode = true;  ///< frees a kinematic body first
};
ENUM_NAMES(ForceApplyer::DirectionMode, Local, Global)

}  // namespace Vrumble
