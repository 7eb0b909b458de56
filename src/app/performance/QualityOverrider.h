#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// Draws the menu one quality level richer than the ride, unless somebody has chosen a level.
class QualityOverrider {
public:
    static bool AllowOverrideQualityInMenu();
    static void OnMainMenuLoaded();

    /// Raises the quality level until the current scene ends.
    static void IncreaseQuality_SceneOnly();
    /// The raised level stays beyond the scene's end.
    static void CancelSceneQualityOverriding();
    /// Whether the level was another one.
    static bool SetCustomLevel_IfDiffer(int newLevel);
    /// Restores the level from before the first choice. False when none was ever made.
    static bool TryResetDefaults();
};

}  // namespace Vrumble
