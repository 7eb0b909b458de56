#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/math/Bounds.h"
#include "engine/physics/Physics.h"
#include "engine/physics/solver/ContactNotices.h"
#include "engine/physics/solver/Solid.h"
#include "engine/scene/Handle.h"

class btDiscreteDynamicsWorld;
class btRigidBody;

namespace Engine {

class BodyPart;
class Collider;

/// Engine-internal: the solver behind the components. The scene changes first and only notes it here; before each
/// step and each query the solver catches up.
///
/// Bodies at rest are pieces of the ground to the solver, which makes them nearly free. They become free bodies
/// again before anything that moves can reach them, together with all that touches them.
class PhysicsWorld {
public:
    /// Made on first use; from then on it steps by itself.
    static PhysicsWorld& Get();

    std::uint32_t NextSerial() { return ++lastSerial; }

    void Unsettle(Body& body);
    void Unsettle(Collider& collider);
    void NoteMoved(Body& body);
    void NoteMoved(Collider& collider);
    /// Takes up everything noted so far.
    void Settle();
    /// Teaches the solver the body as it is now.
    void Build(Body& body);
    /// At once; what touches it wakes. Empties the pointer.
    void Remove(Solid*& solid);
    void Wake(Solid& solid);

    btDiscreteDynamicsWorld& Solver();
    const LayerMatrix& Layers() const { return layers; }
    void SetLayers(const LayerMatrix& value);
    Vector3 Gravity() const { return gravity; }
    void SetGravity(Vector3 value);

    /// What the layers and the exceptions say.
    bool MayMeet(const Collider& a, const Collider& b) const;

private:
    struct SolverParts;

    PhysicsWorld();
    ~PhysicsWorld() = delete;

    void Step();
    void Build(Collider& collider);
    void Follow(Body& body);
    void Follow(Collider& collider);
    void WriteTransform(Body& body);
    void WakeWhatIsInTheWay(float seconds);
    void WakeTouching(const Bounds& place);
    void WakeWithNeighbours(std::vector<Solid*> solids);
    /// Lets a trigger look for bodies that sleep in it.
    void Excite(Solid& trigger);
    void CalmTriggers();
    void Enter(Solid& solid);
    void Leave(Solid& solid);
    void Rest(Solid& solid);
    /// Those at rest in that box.
    void FindResting(const Bounds& place, std::vector<Solid*>& found);

    SolverParts* parts;
    LayerMatrix layers;
    Vector3 gravity{0, -9.81f, 0};
    ContactNotices contacts;
    std::uint32_t lastSerial = 0;

    std::vector<Handle<Body>> unsettledBodies, movedBodies;
    std::vector<Handle<Collider>> unsettledColliders, movedColliders;
    std::vector<Bounds> disturbed;  ///< where something has left
    std::vector<Solid*> restless;   ///< triggers that look for sleepers
    std::vector<std::unique_ptr<Solid>> left;
    std::vector<Body*> wheeled;  ///< bodies on wheels
};

}  // namespace Engine
