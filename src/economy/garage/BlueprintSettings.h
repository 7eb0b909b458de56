#pragma once

#include "core/settings/ScriptableSettings.h"
#include "engine/math/AnimationCurve.h"

namespace Vrumble {

class CarDistributor;

/// Which cars need blueprints most. With these values they are those that have collected and crashed least.
class BlueprintSettings final : public ScriptableSettings<BlueprintSettings> {
    DECLARE_TYPE(BlueprintSettings)

public:
    using CarDistributor = Vrumble::CarDistributor;

    float baseChance = 0.2f;  ///< every car's weight to begin with
    /// Added for the car's part of all blueprints, 0 to 1.
    AnimationCurve blueprintsDependencyChart = AnimationCurve::EaseInOut(0, 2, 1, 0.1f);
    /// Added for the car's part of all crashes, 0 to 1.
    AnimationCurve crashesDependencyChart = AnimationCurve::EaseInOut(0, 0.5f, 1, 0.1f);
};

}  // namespace Vrumble
