#include "engine/graphics/Light.h"

#include "engine/graphics/drawing/ActiveList.h"

namespace Engine {

DEFINE_TYPE(Light, BASES(Component) FIELDS(kind, color, intensity, range, isForNight, castsShadow, shadowBlur)
                       CALLS(SetIntensity))

const std::vector<Light*>& Light::AllActive() {
    return ActiveList<Light>();
}

Light* Light::Sun() {
    Light* brightest = nullptr;
    for (Light* light : ActiveList<Light>())
        if (light->kind == LightKind::Sun && (!brightest || light->intensity > brightest->intensity)) brightest = light;
    return brightest;
}

void Light::OnEnable() {
    ActiveList<Light>().push_back(this);
}

void Light::OnDisable() {
    std::erase(ActiveList<Light>(), this);
}

}  // namespace Engine
