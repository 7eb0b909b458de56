#pragma once

#include "core/Vrumble.h"
#include "engine/math/Quaternion.h"

/// What is seen when something is wrecked.
namespace Vrumble::DamageEffects {

inline constexpr float DefaultCrashEffectDuration = 4;  ///< seconds

void CreateCrashEffect(Vector3 position, Quaternion rotation = {}, float duration = DefaultCrashEffectDuration);

}  // namespace Vrumble::DamageEffects
