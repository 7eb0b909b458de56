/*
 * Switches two scene objects so that one replaces the other or neither is seen.
 */
#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/Reflect.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// Two marks, at most one of which is seen.
struct TwinIndicator {
    REFLECT_RECORD(TwinIndicator, FIELDS(enableIndicator, disableIndicator))

    void SetHalfActive(bool value) const {
        // Both are set on every call, so the result doesn't depend on what was shown before.
        enableIndicator->SetActive(value);
        disableIndicator->SetActive(!value);
    }
    // For a third state that neither mark fits, such as a locked reward.
    void DisableAll() const {
        enableIndicator->SetActive(false);
        disableIndicator->SetActive(false);
    }

    Handle<SceneObject> enableIndicator;
    Handle<SceneObject> disableIndicator;
};

}  // namespace Vrumble
