#pragma once

#include <vector>

#include "engine/graphics/Renderer.h"
#include "engine/graphics/drawing/Instance.h"

namespace Engine {

/// Many copies of one small mesh that change all the time, lit like everything else: dust, smoke, sparks, crowds.
/// They are made only when somebody looks, so what no camera sees costs little.
class Swarm : public Renderer {
    DECLARE_TYPE(Swarm)
public:
    Mesh* GetMesh() const { return mesh; }
    void SetMesh(Mesh* value);
    /// World places and colours.
    const std::vector<Instance>& Copies() const;

    Bounds LocalBounds() const override;
    const Matrix& Space() const override;

protected:
    /// Marks the swarm as changed. Call it at `Phase::LateFrame` or before.
    void Redraw();
    /// Adds all that it shows, and tells the box around it in the world.
    virtual Bounds Draw(std::vector<Instance>& copies) const = 0;

    bool Describe(Model&, Instance&) const override { return false; }
    void Collect(DrawList& list) const override;

private:
    Handle<Mesh> mesh;
    mutable std::vector<Instance> copies;
    mutable Bounds bounds;       ///< in the world
    mutable bool isOld = false;  ///< `copies` and `bounds` aren't what it shows
};

}  // namespace Engine
