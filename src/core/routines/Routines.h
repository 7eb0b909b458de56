#pragma once

#include <functional>
#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"
#include "engine/time/Routine.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble::Routines {

// Ready-made routines; run them on the component that they belong to. Times are game time.

Routine OnNextFrameRoutine(std::function<void()> action);
Routine DelayedRoutine(float seconds, std::function<void()> action);

/// Calls `iterationAction` with 0, 1, 2… in as many successive frames, beginning with the next one, and `postAction`
/// right after the last. Without iterations `postAction` comes at once.
Routine IteratorRoutine(int iterations, std::function<void(int)> iterationAction,
                        std::function<void()> postAction = nullptr);

/// Moves by the part `lerpFactor` × frame time of the remaining way in every frame, and ends on the target once the
/// squared distance is at most `minDistThres`.
Routine LerpMove(Handle<Transform> transform, Vector3 targetPos, float lerpFactor, float minDistThres);
/// Eases the anchored position of a UI element to the target.
Routine LerpMove(Handle<RectTransform> rectTransform, Vector2 targetPos, float lerpFactor, float minDistThres);
/// Moves a UI element as if a spring pulled it; `lerpFactor` is about how many seconds that takes.
Routine SmoothMove(Handle<RectTransform> rectTransform, Vector2 targetPos, float lerpFactor, float minDistThres);

/// Runs the routines one after another.
Routine JoinRoutines(std::vector<Routine> routines);

}  // namespace Vrumble::Routines
