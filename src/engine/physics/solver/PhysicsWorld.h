#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/FirstUse.h"
#include "engine/physics/solver/ContactNotices.h"
#include "engine/physics/solver/PhysicsSolid.h"
#include "engine/physics/solver/SolverSpace.h"
#include "engine/scene/Handle.h"

namespace Engine {

/// Engine-internal: keeps the solver and the scene in step. Components change first and only note it here; before
/// each step and each query the solver catches up, and after each step bodies move their objects.
class PhysicsWorld {
public:
    /// Made on first use; from then on it steps by itself.
    static PhysicsWorld& Get();

    SolverSpace& Space() { return space; }
    std::uint32_t NextSerial() { return ++lastSerial; }

    Vector3 Gravity() const { return gravity; }
    void SetGravity(Vector3 value);
    void SetLayers(const LayerMatrix& value);

    /// Takes what has changed out of the solver, until it is built anew.
    void Unsettle(Body& body);
    void Unsettle(Collider& collider);
    void NoteMoved(Body& body);
    void NoteMoved(Collider& collider);
    /// Takes up everything noted so far.
    void Settle();
    /// Teaches the solver the body as it is now.
    void Build(Body& body);
    /// Removes the solid at once, and empties the pointer.
    void Remove(PhysicsSolid*& solid);

private:
    friend class FirstUse<PhysicsWorld>;

    PhysicsWorld();

    void Step();
    void Build(Collider& collider);
    void Follow(Body& body);
    void Follow(Collider& collider);
    void WriteTransform(Body& body);

    SolverSpace space;
    ContactNotices contacts;
    Vector3 gravity{0, -9.81f, 0};
    std::uint32_t lastSerial = 0;

    std::vector<Handle<Body>> unsettledBodies, movedBodies;
    std::vector<Handle<Collider>> unsettledColliders, movedColliders;
    std::vector<Body*> wheeled;
    std::vector<std::unique_ptr<PhysicsSolid>> left;
};

}  // namespace Engine
