#pragma once

#include <optional>
#include <vector>

#include "engine/math/Quaternion.h"
#include "engine/physics/ForceMode.h"
#include "engine/scene/Component.h"
#include "engine/scene/TransformFollower.h"

class btRigidBody;

namespace Engine {

class BodyPart;
struct PhysicsSolid;

/// Ways in which a body can't move or turn, along the world's axes.
struct FrozenAxes {
    DECLARE_RECORD(FrozenAxes)

    bool moveX = false;
    bool moveY = false;
    bool moveZ = false;
    bool turnX = false;
    bool turnY = false;
    bool turnZ = false;

    bool operator==(const FrozenAxes&) const = default;
};

/// How a body finds what it runs into.
enum class Detection : std::uint8_t {
    Discrete,    ///< where it stands after each step; something fast and small may fly through a wall
    Continuous,  ///< all along its way
};
ENUM_NAMES(Detection, Discrete, Continuous)

/// Makes its object, with the colliders on and below it, a thing that falls, is pushed and bumps into others.
/// Writing the transform puts it elsewhere and keeps its velocity.
///
/// A body that has come to rest costs nothing until something moves near it. Writing any of its values wakes it.
class Body final : public Component, private TransformFollower {
    DECLARE_TYPE(Body)
public:
    Body();
    ~Body() override;

    float Mass() const { return mass; }
    void SetMass(float kilograms);
    /// The part of its speed that it loses in a second, at the beginning of that second.
    float Drag() const { return drag; }
    void SetDrag(float value);
    float AngularDrag() const { return angularDrag; }
    void SetAngularDrag(float value);
    /// How hard it is to slide along others, as a part of the usual: with 0 it glances off everything.
    float Friction() const { return friction; }
    void SetFriction(float value);
    bool UsesGravity() const { return useGravity; }
    void SetUsesGravity(bool value);
    /// A kinematic body goes where its object goes and pushes away what is there; nothing pushes it.
    bool IsKinematic() const { return isKinematic; }
    void SetKinematic(bool value);
    FrozenAxes Frozen() const { return frozen; }
    void SetFrozen(FrozenAxes value);
    Detection GetDetection() const { return detection; }
    void SetDetection(Detection value);

    /// The centre in the object's own space: that of the colliders until one is set.
    Vector3 CenterOfMass() const;
    void SetCenterOfMass(Vector3 value);
    void ResetCenterOfMass();
    Vector3 WorldCenterOfMass() const;

    /// Velocity of the centre of mass, in m/s.
    Vector3 Velocity() const;
    void SetVelocity(Vector3 value);
    /// The velocity in radians a second about the world's axes.
    Vector3 AngularVelocity() const;
    void SetAngularVelocity(Vector3 value);
    Vector3 VelocityAt(Vector3 worldPoint) const;

    /// Pushes act on an active body that isn't kinematic, and are lost on any other.
    void AddForce(Vector3 force, ForceMode mode = ForceMode::Force);
    void AddForceAt(Vector3 force, Vector3 worldPoint, ForceMode mode = ForceMode::Force);
    void AddTorque(Vector3 torque, ForceMode mode = ForceMode::Force);
    /// Adds a force given along the body's own axes.
    void AddOwnForce(Vector3 force, ForceMode mode = ForceMode::Force);
    void AddOwnTorque(Vector3 torque, ForceMode mode = ForceMode::Force);
    /// Away from the centre, weaker with the distance of the nearest side and 0 at the radius; a radius of 0 pushes
    /// everywhere alike.
    /// `upwards` moves the centre down by that much, which throws things up.
    void AddExplosion(float strength, Vector3 center, float radius, float upwards = 0,
                      ForceMode mode = ForceMode::Force);
    /// Turns to that rotation in the world; the velocity stays.
    void TurnTo(Quaternion rotation);

    /// True while the body rests and costs nothing.
    bool IsResting() const;
    void Wake();

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    friend class BodyPart;
    friend class Collider;
    friend class BodyShape;
    friend class PhysicsWorld;

    friend class WheelSolver;

    void OnMoved() override;
    /// What the solver knows, with everything set so far; null while inactive.
    btRigidBody* Rigid() const;
    /// The solver's body, woken, when it is free to be pushed; else null.
    btRigidBody* Pushed();
    /// The solver has to learn new values.
    void Changed();

    float mass = 1;             ///< kg
    float drag = 0;             ///< 1/s
    float angularDrag = 0.05f;  ///< 1/s
    float friction = 1;
    bool useGravity = true;
    bool isKinematic = false;
    FrozenAxes frozen;
    Detection detection = Detection::Discrete;
    std::optional<Vector3> centerOfMass;

    Vector3 velocity;         ///< while inactive
    Vector3 angularVelocity;  ///< while inactive
    std::vector<BodyPart*> parts;
    PhysicsSolid* solid = nullptr;
    Vector3 center;           ///< of mass, from the object's place along its axes, scaled
    Vector3 builtScale;       ///< the object's, when the solver learned the shape
    Vector3 writtenPosition;  ///< local place, as the solver wrote it
    Quaternion writtenRotation;
    bool isWriting = false;      ///< the solver's own writes are no news
    bool hasMoved = false;       ///< noted by the world
    bool isMovedByHook = false;  ///< since it was noted: in a physics step, before its solver
    bool isUnsettled = false;    ///< noted by the world
};

}  // namespace Engine
