#pragma once

#include "core/Vrumble.h"

namespace Engine {
class SceneObject;
class Sprite;
}  // namespace Engine

namespace Vrumble {

/// One picture of a car.
struct PhotoArgs {
    const SceneObject& model;                  ///< a skin's template
    const SceneObject* environment = nullptr;  ///< a template with a camera; null for the usual one
    const Sprite* label = nullptr;             ///< stands in the corner, a third as large as it is
    bool outline = false;
    bool fog = true;  ///< the car's lower part fades
};

}  // namespace Vrumble
