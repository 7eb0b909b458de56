/*
 * Declares a view with three looks, each with its own public setter, while the enum behind them
 * stays private. No look is stored, and none is applied before the first setter call.
 */
#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/ui/UiPart.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// One rung of the ladder of free boxes.
class SponsorBoxView final : public UiPart {
    DECLARE_TYPE(SponsorBoxView)
public:
    void SetAsUncollected() { SetLook(Look::Uncollected); }
    void SetAsCurrent() { SetLook(Look::Current); }
    void SetAsCollected() { SetLook(Look::Collected); }

private:
    enum class Look { Uncollected, Current, Collected };
    void SetLook(Look look);

    Handle<SceneObject> backgroundCollected;
    Handle<SceneObject> backgroundCurrent;
    Handle<SceneObject> backgroundUncollected;
    // Shown on top of the choice of background, for a collected box alone.
    Handle<SceneObject> check;
};

}  // namespace Vrumble
