#pragma once

#include "engine/math/Vector2.h"
#include "engine/scene/Handle.h"

namespace Engine {

class SceneObject;

/// What a finger or the mouse does, as the objects under it hear it. One of these lives from press to release.
struct PointerEvent {
    int id = 0;        ///< of the touch
    Vector2 position;  ///< pixels from the lower left corner
    Vector2 movement;  ///< since the last frame
    Vector2 velocity;  ///< pixels a second, over the last tenth of one
    Vector2 pressPosition;
    /// The pointer has left the place where it began, and somebody is being dragged. Still set while a click is told.
    bool isDragging = false;

    Handle<SceneObject> pressed;  ///< took the press; nobody once a drag has taken it away
    Handle<SceneObject> dragged;  ///< hears of drags
};

}  // namespace Engine
