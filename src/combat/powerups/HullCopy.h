#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Engine {
class SceneObject;
class Shape;
}  // namespace Engine

namespace Vrumble {

class VehicleController;

/// See-through copies of a car's hull, for shields and decoys.
namespace HullCopy {

/// The first mesh of the car's view. Null when there is none.
Shape* FindHull(const VehicleController& car);

/// A new object in the material "Prefabs/Powerups/Shield", right on top of the hull and a child of it.
SceneObject& Create(const Shape& hull, std::string name);

}  // namespace HullCopy

}  // namespace Vrumble
