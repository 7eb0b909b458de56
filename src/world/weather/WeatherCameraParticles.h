#pragma once

#include "engine/graphics/effects/Particles.h"
#include "world/weather/WeatherCameraEffect.h"

namespace Vrumble {

/// Something in the air, wherever the player is.
class WeatherCameraParticles final : public WeatherCameraEffect {
    DECLARE_TYPE(WeatherCameraParticles)
public:
    Particles* GetParticles() const { return particles; }

private:
    Handle<Particles> particles;
};

}  // namespace Vrumble
