#pragma once

#include <vector>

#include "engine/graphics/Painter.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/SurfacePen.h"

namespace Engine {

/// Flat triangles in the world that change all the time: trails, lines, skid marks. It wears the texture of its
/// material. Whoever fills it does so at `Phase::LateFrame` or before.
class Surface : public Renderer {
    DECLARE_TYPE(Surface)
public:
    /// World places, three corners for each triangle, either way round. Takes the place of what it had.
    void SetCorners(std::vector<SurfaceVertex> value);
    const std::vector<SurfaceVertex>& Corners() const { return corners; }

    Blend blend = Blend::Mix;
    Painter::Stage stage = Painter::Stage::Air;

    Bounds LocalBounds() const override { return bounds; }
    const Matrix& Space() const override;

protected:
    bool Describe(Model&, Instance&) const override { return false; }
    void Collect(DrawList& list) const override;

private:
    std::vector<SurfaceVertex> corners;
    Bounds bounds;  ///< in the world
};

}  // namespace Engine
