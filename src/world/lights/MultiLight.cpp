#include "world/lights/MultiLight.h"

namespace Vrumble {

DEFINE_TYPE(MultiLight, BASES(Component) FIELDS(lights, isOn) CALLS(SetOn, SetIntensity))

namespace {

constexpr float LastLightWhenOff = 2.5f;

}  // namespace

void MultiLight::OnCreate() {
    for (const Light* light : lights) defaultIntensity.push_back(light ? light->Intensity() : 0);
}

void MultiLight::SetOn(bool value) {
    isOn = value;
    // The switch may be used before the component's creation: the lights have their first intensity until then.
    for (std::size_t i = 0; i < defaultIntensity.size(); ++i)
        if (Light* light = lights[i]) light->SetIntensity(value ? defaultIntensity[i] : 0);
    if (!value && !lights.empty() && lights.back()) lights.back()->SetIntensity(LastLightWhenOff);
}

void MultiLight::SetIntensity(float value) {
    for (Light* light : lights)
        if (light) light->SetIntensity(value);
}

}  // namespace Vrumble
