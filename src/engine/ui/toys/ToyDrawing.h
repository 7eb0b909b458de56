#pragma once

#include "engine/graphics/Image.h"

namespace Engine {

class Mesh;

/// A small picture of a shape on clear ground: seen from its front (+z) and a little from above, long things from
/// the corner, with the sun from the upper left, as large as fits. Needs no display.
///
/// Templates get one by naming a shape where they want a sprite: `"sprite": "@Shapes/Props/Crate"`.
Image DrawToy(const Mesh& mesh, int side);

}  // namespace Engine
