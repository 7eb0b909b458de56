#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class ContactShadow;
}  // namespace Engine

namespace Vrumble::Legacy {

/// Lets the shadow under a car grow and shrink with it. It sits on the car's own object.
class CarShadow final : public Component {
    DECLARE_TYPE(CarShadow)

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    Handle<ContactShadow> projector;

    Vector2 initSize;  ///< m
};

}  // namespace Vrumble::Legacy
