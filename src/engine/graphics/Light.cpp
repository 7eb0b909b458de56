/*
 * Keeps the enabled lights in one shared list and picks the suns from it. `AllActive` returns that
 * list itself, while `Suns` builds a new one with each call.
 */
#include "engine/graphics/Light.h"

#include <algorithm>
#include <functional>

#include "engine/graphics/drawing/ActiveList.h"

namespace Engine {

DEFINE_TYPE(Light, BASES(Component) FIELDS(kind, color, intensity, range, isForNight, castsShadow, shadowBlur)
                       CALLS(SetIntensity))

const std::vector<Light*>& Light::AllActive() {
    return ActiveList<Light>();
}

std::vector<Light*> Light::Suns() {
    std::vector<Light*> suns;
    for (Light* light : ActiveList<Light>())
        if (light->kind == LightKind::Sun) suns.push_back(light);
    // Stable, so suns of equal intensity keep the order in which they were enabled.
    std::ranges::stable_sort(suns, std::greater(), &Light::intensity);
    return suns;
}

void Light::OnEnable() {
    ActiveList<Light>().push_back(this);
}

void Light::OnDisable() {
    std::erase(ActiveList<Light>(), this);
}

}  // namespace Engine
