/*
 * Moves an object between two poses that subclasses supply as points and rotations. MoveToFirst
 * and MoveToSecond read both poses once, at the call, and hand them to InitiateNewMoving, which
 * stops the tween in cachedTween before it stores the new one. Terminate and Rewind work on that
 * stored tween.
 */
#include "ui/framework/motion/FromToTweener.h"

#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(FromToTweener, BASES(Component) FIELDS(_tweenPolicy, _moveTime, _ease)
                               CALLS(MoveToFirst, MoveToSecond, InstantMoveToFirst, InstantMoveToSecond))
DEFINE_TYPE(FromToPointsTweener,
            BASES(FromToTweener) FIELDS(_firstPoint, _firstRotation, _secondPoint, _secondRotation))
DEFINE_TYPE(FromToTransformTweener, BASES(FromToTweener) FIELDS(_firstPositioner, _secondPositioner))

Tween FromToTweener::MoveToFirst() {
    return InitiateNewMoving(SecondPoint(), SecondRotation(), FirstPoint(), FirstRotation());
}

Tween FromToTweener::MoveToSecond() {
    return InitiateNewMoving(FirstPoint(), FirstRotation(), SecondPoint(), SecondRotation());
}

Tween FromToTweener::InitiateNewMoving(Vector3 startPos, Quaternion startRot, Vector3 targetPos, Quaternion targetRot) {
    Terminate();
    return cachedTween = MoveFromTo(startPos, startRot, targetPos, targetRot);
}

// A move started here directly isn't kept in cachedTween, so Terminate and Rewind don't reach it.
Tween FromToTweener::MoveFromTo(Vector3 startPos, Quaternion startRot, Vector3 targetPos, Quaternion targetRot) {
    // Under AsIs the start values go unused. The duration stays _moveTime however short the way
    // is: a move turned back halfway covers half the distance in the full time.
    if (_tweenPolicy == TweenPolicy::FromStartValues) GetTransform().SetPositionAndRotation(startPos, startRot);
    // The easing holds its own copy of _ease, so changing the field doesn't alter a move under
    // way. With Ease::In, half of the time gives 0.5 * 0.5 * 0.5 = 0.125 of the way.
    return Tween(GetTransform(), {.position = targetPos,
                                  .rotation = targetRot,
                                  .duration = _moveTime,
                                  .easing = [ease = _ease](float time) { return PartOfWay(ease, time); }});
}

void FromToTweener::InstantMoveToFirst() {
    GetTransform().SetPositionAndRotation(FirstPoint(), FirstRotation());
}

void FromToTweener::InstantMoveToSecond() {
    GetTransform().SetPositionAndRotation(SecondPoint(), SecondRotation());
}

void FromToTweener::Terminate() {
    if (cachedTween.IsActive()) cachedTween.Stop();
}

void FromToPointsTweener::SetFirstStatsFromCurrent() {
    _firstPoint = GetTransform().Position();
    // Stored as Euler angles, which FirstRotation turns back into a quaternion.
    _firstRotation = GetTransform().Rotation().EulerAngles();
}

void FromToPointsTweener::SetSecondStatsFromCurrent() {
    _secondPoint = GetTransform().Position();
    _secondRotation = GetTransform().Rotation().EulerAngles();
}

// Read anew at each call, but a tween under way keeps the target that it was given at its start.
Vector3 FromToTransformTweener::FirstPoint() const {
    return _firstPositioner->Position();
}

Quaternion FromToTransformTweener::FirstRotation() const {
    return _firstPositioner->Rotation();
}

Vector3 FromToTransformTweener::SecondPoint() const {
    return _secondPositioner->Position();
}

Quaternion FromToTransformTweener::SecondRotation() const {
    return _secondPositioner->Rotation();
}

}  // namespace Vrumble
