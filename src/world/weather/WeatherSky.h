#pragma once

#include "world/weather/WeatherCameraEffect.h"

namespace Vrumble {

/// Puts the scene's main light where the sun stands in this weather, as long as the effect is there. What else the sky
/// does belongs to an `Atmosphere` on the same object.
class WeatherSky final : public WeatherCameraEffect {
    DECLARE_TYPE(WeatherSky)
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Vector3 sunRotation{49.5f, 53.1f, 0};  ///< degrees
    float shadowBlur = 0.11f;              ///< m

    Quaternion formerRotation;
    float formerBlur = 0;
};

}  // namespace Vrumble
