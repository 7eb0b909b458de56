#include "world/weather/WeatherCameraEffect.h"

#include "world/lights/SceneLightProvider.h"
#include "world/weather/WeatherCameraParticles.h"
#include "world/weather/WeatherSky.h"

namespace Vrumble {

DEFINE_TYPE(WeatherCameraEffect, BASES(Component))
DEFINE_TYPE(WeatherCameraParticles, BASES(WeatherCameraEffect) FIELDS(particles))
DEFINE_TYPE(WeatherSky, BASES(WeatherCameraEffect) FIELDS(sunRotation, shadowBlur))

namespace {

Light* SceneLight() {
    return SceneLightProvider::IsExist() ? SceneLightProvider::Instance()->SceneLight() : nullptr;
}

}  // namespace

void WeatherSky::OnEnable() {
    Light* sun = SceneLight();
    if (!sun) return;
    formerRotation = sun->GetTransform().Rotation();
    formerBlur = sun->ShadowBlur();
    sun->GetTransform().SetRotation(Quaternion::Euler(sunRotation));
    sun->SetShadowBlur(shadowBlur);
}

void WeatherSky::OnDisable() {
    Light* sun = SceneLight();
    if (!sun) return;
    sun->GetTransform().SetRotation(formerRotation);
    sun->SetShadowBlur(formerBlur);
}

}  // namespace Vrumble
