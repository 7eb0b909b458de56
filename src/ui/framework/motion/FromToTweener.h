#pragma once

#include "engine/math/Quaternion.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Tween.h"
#include "ui/framework/motion/Ease.h"

namespace Vrumble {

/// Where a move sets out.
enum class TweenPolicy {
    AsIs,             ///< from wherever the object is
    FromStartValues,  ///< from the other pose; the object jumps there first
};
ENUM_NAMES(TweenPolicy, AsIs, FromStartValues)

/// Glides its object between two poses in the world, in game time. A new move stops the last one where it is.
class FromToTweener : public Component {
    DECLARE_TYPE(FromToTweener)
public:
    virtual Vector3 FirstPoint() const = 0;
    virtual Quaternion FirstRotation() const = 0;
    virtual Vector3 SecondPoint() const = 0;
    virtual Quaternion SecondRotation() const = 0;

    Tween MoveToFirst();
    Tween MoveToSecond();
    Tween InitiateNewMoving(Vector3 startPos, Quaternion startRot, Vector3 targetPos, Quaternion targetRot);
    /// Starts a move without stopping the last one.
    Tween MoveFromTo(Vector3 startPos, Quaternion startRot, Vector3 targetPos, Quaternion targetRot);
    void InstantMoveToFirst();
    void InstantMoveToSecond();

    /// Stops the last move.
    void Terminate();
    /// Takes the object back to where the last move set out.
    void Rewind() { cachedTween.Rewind(); }

protected:
    FromToTweener() = default;

private:
    TweenPolicy _tweenPolicy = TweenPolicy::AsIs;
    float _moveTime = 0.5f;  ///< seconds
    Ease _ease = Ease::Linear;
    Tween cachedTween;
};

/// Moves between poses that are written down.
class FromToPointsTweener final : public FromToTweener {
    DECLARE_TYPE(FromToPointsTweener)
public:
    Vector3 FirstPoint() const override { return _firstPoint; }
    Quaternion FirstRotation() const override { return Quaternion::Euler(_firstRotation); }
    Vector3 SecondPoint() const override { return _secondPoint; }
    Quaternion SecondRotation() const override { return Quaternion::Euler(_secondRotation); }

    void SetFirstStatsFromCurrent();
    void SetSecondStatsFromCurrent();

private:
    Vector3 _firstPoint;
    Vector3 _firstRotation;  ///< degrees
    Vector3 _secondPoint;
    Vector3 _secondRotation;  ///< degrees
};

/// Moves between the places of two other objects, which may move themselves.
class FromToTransformTweener final : public FromToTweener {
    DECLARE_TYPE(FromToTransformTweener)
public:
    Vector3 FirstPoint() const override;
    Quaternion FirstRotation() const override;
    Vector3 SecondPoint() const override;
    Quaternion SecondRotation() const override;

private:
    Handle<Transform> _firstPositioner;
    Handle<Transform> _secondPositioner;
};

}  // namespace Vrumble
