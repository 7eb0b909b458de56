/*
 * Registers the camera effects, and lets WeatherSky turn the scene's light and blur its shadows
 * for as long as it is enabled.
 */
#include "world/weather/WeatherCameraEffect.h"

#include "world/lights/SceneLightProvider.h"
#include "world/weather/WeatherCameraParticles.h"
#include "world/weather/WeatherSky.h"

namespace Vrumble {

DEFINE_TYPE(WeatherCameraEffect, BASES(Component))
DEFINE_TYPE(WeatherCameraParticles, BASES(WeatherCameraEffect) FIELDS(particles))
DEFINE_TYPE(WeatherSky, BASES(WeatherCameraEffect) FIELDS(sunRotation, shadowBlur))

void WeatherSky::OnEnable() {
    Light* sun = SceneLightProvider::CurrentLight();
    if (!sun) return;
    // Kept before the light is changed, as OnDisable puts back exactly these values.
    formerRotation = sun->GetTransform().Rotation();
    formerBlur = sun->ShadowBlur();
    sun->GetTransform().SetRotation(Quaternion::Euler(sunRotation));
    sun->SetShadowBlur(shadowBlur);
}

void WeatherSky::OnDisable() {
    // Asked for anew; without a light there is nothing to restore.
    Light* sun = SceneLightProvider::CurrentLight();
    if (!sun) return;
    sun->GetTransform().SetRotation(formerRotation);
    sun->SetShadowBlur(formerBlur);
}

}  // namespace Vrumble
