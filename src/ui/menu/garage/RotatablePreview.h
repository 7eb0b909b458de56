#pragma once

#include "core/sound/SoundActivator.h"
#include "engine/events/EventList.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Engine {
class Transform;
struct PointerEvent;
}  // namespace Engine

namespace Vrumble {

/// An area over a model that turns by itself, and with the finger that drags it.
class RotatablePreview final : public Component, public IDragReceiver, public IClickReceiver {
    DECLARE_TYPE(RotatablePreview)
public:
    /// Puts the model in its place, and turns it from now on.
    void Init(Transform& model);
    /// Degrees about the upright axis through its place.
    void Rotate(float angle);

    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent&) override { dragging = false; }
    void OnClick(const PointerEvent& event) override;

    EventList<> onClick;  ///< a tap, not the end of a drag

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    Handle<Transform> rotatable;
    float degPerScreen = 500;       ///< for a drag across the whole screen
    Vector3 offset;                 ///< the model's place in the world
    Vector3 baseEulers{0, 120, 0};  ///< degrees
    bool autoRotate = true;
    float autoRotateSpeed = 60;  ///< degrees a second
    SoundActivator onClickSound{"tap_auto_select"};

    bool dragging = false;
    Vector2 prevPos;  ///< pixels
};

}  // namespace Vrumble
