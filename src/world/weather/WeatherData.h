#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"
#include "world/materials/ChangeableMaterials.h"
#include "world/materials/ShaderGlobalChanger.h"
#include "world/weather/WeatherCameraEffect.h"

namespace Vrumble {

/// What a weather does to a ride.
class WeatherData {
    REFLECT_RECORD(WeatherData, FIELDS(cameraEffect, sceneLightColor, propsTemplates, shaderGlobalChanger, changeables))
public:
    const WeatherCameraEffect* CameraEffect() const { return cameraEffect; }
    Color SceneLightColor() const { return sceneLightColor; }
    const std::vector<Handle<SceneObject>>& PropsTemplates() const { return propsTemplates; }
    /// How many of them the next sector gets: 1 or 2.
    static int RollSectorPropsCount();

    /// Disposing the result brings everything back.
    Disposable ApplyMaterialChanges() const;
    /// Removes materials and numbers that come twice. Whether there were any.
    bool TryDistinct();

private:
    Handle<WeatherCameraEffect> cameraEffect;
    Color sceneLightColor = Color::White();
    std::vector<Handle<SceneObject>> propsTemplates;  ///< lie about in the district
    ShaderGlobalChanger shaderGlobalChanger;
    std::vector<ChangeableMaterials> changeables;
};

}  // namespace Vrumble
