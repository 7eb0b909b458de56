#pragma once

namespace Engine {

class SceneObject;
class Transform;

/// Keeps clicks from a part of the UI for a moment: a press that begins in it never becomes one. Drags do. Controls
/// look switched off meanwhile.
class ClickPause {
public:
    /// For the object and what lies below it, as far as no canvas is between them. A longer pause isn't cut short.
    static void Begin(SceneObject& object, double realSeconds);
    static bool Holds(const Transform& place);
};

}  // namespace Engine
