#pragma once

#include <vector>

#include "engine/graphics/CameraView.h"
#include "engine/graphics/gpu/GpuProgram.h"

namespace Engine {

/// Draws soft spots that lie on the ground and multiply the picture: pools of light, contact shadows.
class PoolPainter {
public:
    PoolPainter();
    void Draw(const CameraView& view);
    /// Draws nothing that can be seen.
    void Rehearse();

private:
    struct Pool {
        Vector3 center;
        Vector2 across;  ///< half of it, along the ground's x and z
        Vector2 size;    ///< halves, the edge included
        float edge = 1;
        float red = 1;  ///< what the picture is multiplied by in the middle, up to 2
        float green = 1;
        float blue = 1;
    };
    void Collect(const CameraView& view);
    void DrawPools(const CameraView& view);

    GpuProgram program;
    GpuName arrays;
    GpuBuffer buffer;
    std::vector<Pool> pools;
};

}  // namespace Engine
