#pragma once

#include <vector>

#include "engine/graphics/Renderer.h"
#include "engine/graphics/drawing/Instance.h"

namespace Engine {

/// Many copies of one small mesh that change all the time, lit like everything else: dust, smoke, sparks, crowds.
/// Whoever fills it does so at `Phase::LateFrame` or before.
class Swarm : public Renderer {
    DECLARE_TYPE(Swarm)
public:
    Mesh* GetMesh() const { return mesh; }
    void SetMesh(Mesh* value);
    /// World places and colours of the copies. Takes the place of those it had; `area` is the box around all of them in
    /// the world.
    void SetCopies(std::vector<Instance> value, const Bounds& area);
    const std::vector<Instance>& Copies() const { return copies; }

    Bounds LocalBounds() const override { return bounds; }
    const Matrix& Space() const override;

protected:
    bool Describe(Model&, Instance&) const override { return false; }
    void Collect(DrawList& list) const override;

private:
    Handle<Mesh> mesh;
    std::vector<Instance> copies;
    Bounds bounds;  ///< in the world
};

}  // namespace Engine
