#pragma once

#include <optional>

#include "core/Vrumble.h"
#include "engine/physics/WheelCollider.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class SceneObject;
class Transform;
class WheelCollider;
}  // namespace Engine

namespace Vrumble {

/// A wheel of an older car: it sits on the object of its collider, turns what is seen of it, and comes off in a crash.
class AbstractWheel : public Component {
    DECLARE_TYPE(AbstractWheel)
public:
    static constexpr float MaxRPM = 4000;  ///< turns a minute that count as a coefficient of 1

    /// Null for a wheel that only looks like one.
    virtual WheelCollider* GetCollider() const;
    bool HasRepresentation() const { return representarion; }
    /// Null for a wheel that isn't seen.
    SceneObject* RepresentationObj() const;
    /// The circumference in m.
    float Circumference() const;
    /// The turns a minute with which it rolls at that speed in m/s.
    float ComputeMaxRPM(float maxSpeed) const { return maxSpeed * 60 / Circumference(); }
    /// 0 once the wheel has come off.
    float RpmCoeff() const;
    bool IsGrounded() const;
    /// Tells how it was in the last frame in which the player saw the wheel.
    bool IsDrifting() const { return isDrifting; }
    bool IsCrashed() const { return crashed; }

    /// Sets the stiffness of both friction curves, until `ResetFriction`.
    void ChangeFriction(float forwardValue, float sidewaysValue);
    void ResetFriction();

    /// Lets the wheel come off and roll away. It is gone 5 seconds later.
    void Crash();

protected:
    AbstractWheel() = default;

    /// Does nothing out of the player's sight.
    void NormalUpdate();
    virtual void TrySkidEmit() {}
    virtual void OnCrash() {}
    void InitBaseStiffness();

    Handle<Transform> representarion;  ///< what is seen of it; may be missing
    bool isDrifting = false;

private:
    struct Stiffness {
        float forward = 0;
        float sideways = 0;
    };

    void SetStiffness(Stiffness value) const;

    mutable Handle<WheelCollider> collider;
    std::optional<Stiffness> baseStiffness;
    bool crashed = false;
};

}  // namespace Vrumble
