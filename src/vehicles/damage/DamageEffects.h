#pragma once

#include "core/Vrumble.h"
#include "engine/math/Quaternion.h"

/// What is seen when something is wrecked.
namespace Engine {
class SceneObject;
}

namespace Vrumble::DamageEffects {

inline constexpr float DefaultCrashEffectDuration = 4;  ///< seconds

/// What blows up takes its fire along, at that speed in m/s.
void CreateCrashEffect(Vector3 position, Quaternion rotation = {}, Vector3 velocity = {},
                       float duration = DefaultCrashEffectDuration);
/// Shows any template from a pool, for that many seconds. Its particles take the velocity along.
void CreateEffect(const SceneObject& effect, Vector3 position, Quaternion rotation, Vector3 velocity, float duration);

}  // namespace Vrumble::DamageEffects
