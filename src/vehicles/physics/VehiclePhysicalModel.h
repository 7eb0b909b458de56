#pragma once

#include <vector>

#include <functional>
#include "core/Vrumble.h"
#include "engine/math/Bounds.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
class Collider;
}  // namespace Engine

namespace Vrumble {

class PhysicalChassis;
class WeaponCarrier;

/// The part of a vehicle that falls, rolls and bumps into others. It sits on the body's object and finds there what
/// it consists of.
class VehiclePhysicalModel : public Component {
    DECLARE_TYPE(VehiclePhysicalModel)
public:
    /// Null when it is gone.
    Body* GetBody() const { return body; }
    /// The solid ones; wheels are no colliders.
    const std::vector<Handle<Collider>>& Colliders() const { return colliders; }
    /// The bounds in the model's own space.
    const Bounds& GetBounds() const { return bounds; }
    /// Null without wheels.
    virtual PhysicalChassis* Chassis() { return nullptr; }
    /// Null for what carries no weapons.
    virtual WeaponCarrier* WeaponSystem() const { return nullptr; }

    virtual bool IsValid() const { return body && !colliders.empty(); }
    virtual bool IsGrounded() const { return true; }
    /// m/s, whatever the direction.
    float GetSpeed() const;

    /// The shift along its length that brings its front end to its own place.
    Vector3 GetForwardOffet() const { return {0, 0, -bounds.center.z - bounds.size.z / 2}; }
    /// The shift along its length that brings its middle to its own place.
    Vector3 GetCenterOffet() const { return {0, 0, -bounds.center.z}; }

    /// Finds the body and the colliders, and puts them on the cars' layer. It runs when the model is created.
    virtual void ValidateModel();
    void ForEachCollider(const std::function<void(Collider&)>& action) const;
    /// Sets the layer of the body and all its colliders.
    void SetLayer(int layer);
    /// Without physics, the model stands still wherever it is put, and nothing meets it.
    bool HasPhysics() const;
    void SetPhysics(bool value);
    /// Makes the model a wreck that cars pass through.
    virtual void OnCrash();

protected:
    void OnCreate() override;

private:
    Vector3 centerOfMassOffset{0, -0.5f, 0};
    Bounds bounds{{0, 0, 0}, {1, 2, 5}};

    Handle<Body> body;
    std::vector<Handle<Collider>> colliders;
};

}  // namespace Vrumble
