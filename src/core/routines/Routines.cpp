/*
 * Coroutines that wait for frames or game time and then call back or move a transform a step
 * further. Parameters are taken by value because the body goes on after the caller has returned,
 * when references could dangle.
 */
#include "core/routines/Routines.h"

#include "engine/math/SmoothDamp.h"
#include "engine/time/Time.h"

namespace Vrumble::Routines {

Routine OnNextFrameRoutine(std::function<void()> action) {
    co_await NextFrame();
    action();
}

Routine DelayedRoutine(float seconds, std::function<void()> action) {
    co_await Seconds(seconds);
    action();
}

Routine IteratorRoutine(int iterations, std::function<void(int)> iterationAction, std::function<void()> postAction) {
    for (int i = 0; i < iterations; ++i) {
        co_await NextFrame();
        iterationAction(i);
    }
    if (postAction) postAction();
}

Routine LerpMove(Handle<Transform> transform, Vector3 targetPos, float lerpFactor, float minDistThres) {
    // Tested before the first wait, so a transform already close enough snaps to the target
    // without losing a frame.
    while (SquaredDistance(transform->Position(), targetPos) > minDistThres) {
        co_await NextFrame();
        // With lerpFactor 5 and a frame of 0.02 seconds the part is 0.1: of 10 units left, 9
        // remain.
        transform->SetPosition(Lerp(transform->Position(), targetPos, lerpFactor * Time::Delta()));
    }
    transform->SetPosition(targetPos);
}

Routine LerpMove(Handle<RectTransform> rectTransform, Vector2 targetPos, float lerpFactor, float minDistThres) {
    while (SquaredDistance(rectTransform->AnchoredPosition(), targetPos) > minDistThres) {
        co_await NextFrame();
        rectTransform->SetAnchoredPosition(
            Lerp(rectTransform->AnchoredPosition(), targetPos, lerpFactor * Time::Delta()));
    }
    rectTransform->SetAnchoredPosition(targetPos);
}

Routine SmoothMove(Handle<RectTransform> rectTransform, Vector2 targetPos, float lerpFactor, float minDistThres) {
    // SmoothDamp updates this in each frame, so it must live outside the loop for the speed to
    // carry over.
    Vector2 velocity;
    while (SquaredDistance(rectTransform->AnchoredPosition(), targetPos) > minDistThres) {
        co_await NextFrame();
        rectTransform->SetAnchoredPosition(
            SmoothDamp(rectTransform->AnchoredPosition(), targetPos, velocity, lerpFactor, Time::Delta()));
    }
    rectTransform->SetAnchoredPosition(targetPos);
}

Routine JoinRoutines(std::vector<Routine> routines) {
    // The waits add up: delays of 1 and 2 seconds finish after about 3.
    for (Routine& routine : routines) co_await Finish(std::move(routine));
}

}  // namespace Vrumble::Routines
