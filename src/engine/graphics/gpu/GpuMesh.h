#pragma once

#include "engine/graphics/Mesh.h"
#include "engine/graphics/gpu/Gpu.h"

namespace Engine {

/// A mesh where the GPU can read it.
class GpuMesh {
public:
    explicit GpuMesh(const Mesh& mesh);

    /// Lets drawing take the corners of this mesh: place 0, normal and glow 1, colour 2, texture place 3.
    void Use() const;

private:
    GpuName arrays;
    GpuBuffer corners;
    GpuBuffer indices{GpuBuffer::Use::Indices};
};

}  // namespace Engine
