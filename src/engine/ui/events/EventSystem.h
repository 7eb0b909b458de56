#pragma once

#include <optional>
#include <vector>

#include "engine/ui/events/PointerEvent.h"

namespace Engine {

class Canvas;
class Graphic;

/// Takes presses to the objects they land on. It works in every frame before all hooks, whatever the time scale.
/// Where no graphic takes a press it goes on into the scene, to the first collider that the main camera sees there.
///
/// Released above the object that was pressed: release, click, end of the drag. Whoever is dragged in place of the
/// pressed object, such as a scroll view around a button, takes the press away: release without a click. Who is dragged
/// by one finger follows no second.
class EventSystem {
public:
    /// The object that keys and text go to. A pressed control becomes it; a press beside all controls clears it.
    static SceneObject* Selected();
    static void Select(SceneObject* object);

    struct Hit {
        Graphic* graphic = nullptr;
        Canvas* canvas = nullptr;  ///< the nearest one above it, such as that of its window
        Canvas* root = nullptr;    ///< the outermost one
    };
    /// Everything that a press at that pixel could land on, front to back.
    static std::vector<Hit> HitsAt(Vector2 screenPoint);

    /// Who took the press of a touch that is down; it may be switched off by now. Null when nobody did.
    static SceneObject* PressedBy(int touchId);
    /// Where somebody pressed last, in pixels; nothing before the first press.
    static std::optional<Vector2> LastPress();

    /// Pixels that a finger may tremble before a press becomes a drag.
    static float DragThreshold();
};

}  // namespace Engine
