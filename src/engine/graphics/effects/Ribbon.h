#pragma once

#include <span>
#include <vector>

#include "engine/graphics/SurfacePen.h"

namespace Engine {

/// A flat band through points, as trails and lines draw it.
struct RibbonPoint {
    Vector3 position;
    float width = 0.1f;  ///< metres
    Color color = Color::White();
};

/// Adds two triangles for each stretch. The flat side shows towards `facing`.
void AddRibbon(std::span<const RibbonPoint> points, Vector3 facing, std::vector<SurfaceVertex>& corners);

/// The direction from the world towards the camera that draws to the screen; upwards without one.
Vector3 TowardsViewer();

}  // namespace Engine
