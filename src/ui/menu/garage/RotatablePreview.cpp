/*
 * Turns a model about the vertical axis through `offset`, by itself on each frame and with the
 * horizontal movement of a drag. While `dragging` is set, the automatic turn rests and clicks are
 * ignored. Without a model, Rotate does nothing.
 */
#include "ui/menu/garage/RotatablePreview.h"

#include "engine/math/Quaternion.h"
#include "engine/platform/Display.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/events/PointerEvent.h"

namespace Vrumble {

DEFINE_TYPE(RotatablePreview, BASES(Component) FIELDS(onClick, rotatable, degPerScreen, offset, baseEulers, autoRotate,
                                                      autoRotateSpeed, onClickSound))

void RotatablePreview::OnCreate() {
    Own(onClick.Add([this] { onClickSound.Play(); }));
}

void RotatablePreview::Init(Transform& model) {
    rotatable = &model;
    model.SetPositionAndRotation(offset, Quaternion::Euler(baseEulers));
}

void RotatablePreview::Rotate(float angle) {
    if (rotatable) rotatable->TurnAround(offset, Vector3::Up(), angle);
}

void RotatablePreview::OnFrame() {
    if (autoRotate && !dragging) Rotate(autoRotateSpeed * Time::Delta());
}

void RotatablePreview::OnDragBegan(const PointerEvent& event) {
    dragging = true;
    prevPos = event.position;
}

void RotatablePreview::OnDragged(const PointerEvent& event) {
    // Measured from the previous event, so each step adds only its own share: 108 pixels to the
    // left on a display 1080 wide give 50 degrees at the default rate.
    Rotate(degPerScreen * (prevPos.x - event.position.x) / float(Display::Width()));
    prevPos = event.position;
}

void RotatablePreview::OnClick(const PointerEvent&) {
    // Relies on the click arriving before OnDragEnded clears the flag; after that it would count
    // as a tap.
    if (!dragging) onClick.Invoke();
}

}  // namespace Vrumble
