#pragma once

#include <vector>

#include "engine/graphics/Painter.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/SurfacePen.h"

namespace Engine {

/// Flat triangles in the world that change all the time: trails, lines, skid marks. It wears the texture of its
/// material. They are made only when somebody looks, so what no camera sees costs little.
class Surface : public Renderer {
    DECLARE_TYPE(Surface)
public:
    /// World places, three corners for each triangle, either way round.
    const std::vector<SurfaceVertex>& Corners() const;

    Blend blend = Blend::Mix;
    Painter::Stage stage = Painter::Stage::Air;

    Bounds LocalBounds() const override;
    const Matrix& Space() const override;

protected:
    /// Marks the surface as changed. Call it at `Phase::LateFrame` or before.
    void Redraw();
    /// Adds all that the surface shows.
    virtual void Draw(std::vector<SurfaceVertex>& corners) const = 0;

    bool Describe(Model&, Instance&) const override { return false; }
    void Collect(DrawList& list) const override;

private:
    mutable std::vector<SurfaceVertex> corners;
    mutable bool isOld = false;  ///< `corners` aren't what it shows
};

}  // namespace Engine
