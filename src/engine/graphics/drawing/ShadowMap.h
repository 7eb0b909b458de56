#pragma once

#include <array>

#include "engine/graphics/CameraView.h"
#include "engine/graphics/gpu/Gpu.h"

namespace Engine {

/// How far from the sun its light gets: the depths of everything it meets.
class ShadowMap {
public:
    explicit ShadowMap(int size);

    int Size() const { return size; }
    /// What is drawn from now on goes there.
    void Use() const;
    /// Binds the map for samplers that compare: what lies in the light reads as 1.
    void Bind(int unit) const;

    /// How the sun sees the ground in a camera's picture, and what stands on it. `groundHeight` is about where.
    static CameraView LookFromSun(const CameraView& camera, Vector3 toSun, float groundHeight, int size);

private:
    int size;
    GpuName texture;
    GpuName frame;
};

}  // namespace Engine
