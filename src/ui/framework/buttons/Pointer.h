#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class CanvasGroup;
class RectTransform;
class SpriteImage;
class Transform;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// An arrow on the screen that shows the way from the ride camera to something in the world. It moves on the ellipse
/// inside its area, straight ahead at the top, and hides when the target is near.
class Pointer final : public Component {
    DECLARE_TYPE(Pointer)
public:
    /// Begins to point there, and follows it.
    void SetTarget(Transform* value);
    void SetTarget(Vector3 point);
    /// Only changes where the pointer points to.
    void SetTargetPosition(Vector3 position) { targetPosition = position; }
    /// Stops pointing.
    void Hide();

    void SetArrowProperty(const std::string& text, Color color);
    void SetVisibility(bool isVisible);
    bool IsVisible() const;

    SpriteImage* Arrow() const { return arrow; }
    TextGUI* Label() const { return arrowText; }
    Transform* Target() const { return target; }
    Vector3 TargetPosition() const;

protected:
    void OnCreate() override;

private:
    /// The rig that carries the ride camera and stands where the car is; the camera itself is far behind and above
    /// it. Null until there is one.
    const Transform* Origin() const;
    void Follow();
    Quaternion PreferredRotation(const Transform& origin) const;
    void Rotate(Quaternion rotation);

    Handle<CanvasGroup> canvasGroup;
    Handle<RectTransform> pointerArea;
    Handle<Transform> pointer;  ///< holds the arrow
    Handle<SpriteImage> arrow;
    Handle<TextGUI> arrowText;   ///< stays upright
    float distanceToHide = 15;   ///< metres
    float maxRotationSpeed = 3;  ///< share of the remaining turn in a second
    Vector3 targetPosition;

    Handle<Transform> target;
    Disposable update;
};

}  // namespace Vrumble
