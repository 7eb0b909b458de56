#pragma once

#include "core/Vrumble.h"
#include "engine/math/Quaternion.h"

/// What is seen when something is wrecked.
namespace Vrumble::DamageEffects {

inline constexpr float DefaultCrashEffectDuration = 4;  ///< seconds

/// What blows up takes its fire along, at that speed in m/s.
void CreateCrashEffect(Vector3 position, Quaternion rotation = {}, Vector3 velocity = {},
                       float duration = DefaultCrashEffectDuration);

}  // namespace Vrumble::DamageEffects
