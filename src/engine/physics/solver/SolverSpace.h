#pragma once

#include <memory>
#include <vector>

#include "engine/math/Bounds.h"
#include "engine/physics/LayerMatrix.h"

class btDiscreteDynamicsWorld;

namespace Engine {

class Collider;
struct PhysicsSolid;

/// Engine-internal: the solver's world with the solids in it; knows who may meet whom, and who rests.
///
/// Bodies at rest are pieces of the ground to the solver, which makes them nearly free. They become free bodies
/// again before anything that moves can reach them, together with all that touches them.
class SolverSpace {
public:
    /// Below these speeds a body counts as still.
    static constexpr float StillSpeed = 0.05f;    // m/s
    static constexpr float StillTurning = 0.05f;  // radians a second

    SolverSpace();
    ~SolverSpace();

    btDiscreteDynamicsWorld& Solver();
    const LayerMatrix& Layers() const { return layers; }
    /// Solids that are in the space keep the old rules until they enter again.
    void SetLayers(const LayerMatrix& value) { layers = value; }
    void SetGravity(Vector3 acceleration);

    /// What the layers and the exceptions say.
    bool MayMeet(const Collider& a, const Collider& b) const;

    void Enter(PhysicsSolid& solid);
    /// Harmless on one that isn't in.
    void Leave(PhysicsSolid& solid);
    static bool IsIn(const PhysicsSolid& solid);
    /// Called when the solid's object has moved. With `disturbs`, what touched it wakes.
    void UpdateBounds(PhysicsSolid& solid, bool disturbs);

    /// Makes a still body a piece of the ground, and a free body again.
    void Rest(PhysicsSolid& solid);
    void Wake(PhysicsSolid& solid);
    /// Wakes the neighbours of all that has left or moved since the last call.
    void WakeDisturbed();
    /// Wakes what a moving body may reach in one step.
    void WakeWhatIsInTheWay(float seconds);
    /// Called after each physics step.
    void CalmTriggers();

private:
    struct Parts;

    /// Lets a trigger look for bodies that sleep in it.
    void Excite(PhysicsSolid& trigger);
    void WakeWithNeighbours(std::vector<PhysicsSolid*> solids);
    /// Finds the resting solids in a box.
    void FindResting(const Bounds& place, std::vector<PhysicsSolid*>& found) const;

    std::unique_ptr<Parts> parts;
    LayerMatrix layers;
    std::vector<Bounds> disturbed;
    std::vector<PhysicsSolid*> excited;
};

}  // namespace Engine
