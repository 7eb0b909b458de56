#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class RenderEnvironment;

/// The sign in an icon's corner.
enum class LabelType { Empty, NewCar, NewSkin };

/// One picture of a car.
struct PhotoArgs {
    const SceneObject& model;                              ///< a skin; a copy of it is photographed
    const RenderEnvironment* renderEnvironment = nullptr;  ///< null for the usual one
    Vector3 localPosition;                                 ///< from the environment's place for objects
    LabelType labelType = LabelType::Empty;
    bool outline = false;
    bool fog = true;  ///< the car's lower part fades
};

}  // namespace Vrumble
