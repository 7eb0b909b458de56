#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Base of what a weather puts around the ride's camera.
class WeatherCameraEffect : public Component {
public:
    DECLARE_TYPE(WeatherCameraEffect)
};

}  // namespace Vrumble
