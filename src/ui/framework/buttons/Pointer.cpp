/*
 * Turns an arrow towards a point in the world and moves it along the edge of its area. SetTarget
 * aims at once and starts a subscription that calls Follow every frame, which refreshes the
 * position, shows or hides the arrow by distance and eases the rotation. Hide ends that
 * subscription, and a new SetTarget starts it again.
 */
#include "ui/framework/buttons/Pointer.h"

#include "core/graphics/RideCamera.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/events/Streams.h"
#include "engine/graphics/Camera.h"
#include "engine/time/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(Pointer, BASES(Component) FIELDS(canvasGroup, pointerArea, pointer, arrow, arrowText, distanceToHide,
                                             maxRotationSpeed) CALLS(Hide, SetVisibility))

void Pointer::OnCreate() {
    Hide();
}

void Pointer::SetTarget(Transform* value) {
    target = value;
    // The other overload does the aiming and starts the following. Null only clears the transform:
    // the last position stays, and a running subscription goes on.
    if (value) SetTarget(value->Position());
}

void Pointer::SetTarget(Vector3 point) {
    targetPosition = point;
    // Aims without easing, so that the arrow does not swing round from its previous direction.
    if (const Transform* origin = Origin()) Rotate(PreferredRotation(*origin));
    // A running subscription is kept, since a second one would turn the arrow twice in a frame.
    if (update.IsDisposed()) update = Own(Streams::EveryFrame().Subscribe([this](Unit) { Follow(); }));
}

void Pointer::Hide() {
    update.Dispose();
    SetVisibility(false);
}

void Pointer::SetArrowProperty(const std::string& text, Color color) {
    arrow->SetColor(color);
    arrowText->SetText(text);
    arrowText->SetColor(color);
}

void Pointer::SetVisibility(bool isVisible) {
    // Only the alpha changes, so Follow keeps running while the arrow is hidden and can show it
    // again once the target is far enough away.
    canvasGroup->SetAlpha(isVisible ? 1 : 0);
}

bool Pointer::IsVisible() const {
    return canvasGroup->Alpha() > 0.1f;
}

Vector3 Pointer::TargetPosition() const {
    // Follow stores this result each frame, so when the target's object is gone the pointer keeps
    // to the last place it had.
    return target ? target->Position() : targetPosition;
}

const Transform* Pointer::Origin() const {
    const Camera* camera = RideCamera::Current();
    const Transform* rig = camera ? &camera->GetTransform() : nullptr;
    while (rig && rig->Parent()) rig = rig->Parent();
    return rig;
}

void Pointer::Follow() {
    targetPosition = TargetPosition();
    const Transform* origin = Origin();
    if (!origin) return;
    SetVisibility(Distance(origin->Position(), targetPosition) > distanceToHide);
    // Takes a share of the remaining turn: at a speed of 3, a frame of 0.02 s covers 0.06 of it,
    // so the arrow slows down as it gets closer.
    if (IsVisible()) Rotate(Lerp(pointer->Rotation(), PreferredRotation(*origin), maxRotationSpeed * Time::Delta()));
}

Quaternion Pointer::PreferredRotation(const Transform& origin) const {
    return Quaternion::AngleAxis(PhysicsExtensions::AngleTo(origin, targetPosition), {0, 0, 1});
}

void Pointer::Rotate(Quaternion rotation) {
    pointer->SetRotation(rotation);
    // Done after the pointer has turned, to undo any turn that the label took over from it.
    if (arrowText) arrowText->GetTransform().SetRotation({});
    const Vector2 direction(rotation * Vector3::Up());
    // Half the size is the reach in each direction. In an area of 200 by 100, no rotation gives
    // (0, 50), the middle of the top edge, and 90 degrees gives (-100, 0), the left one.
    pointer->SetLocalPosition(Scale(direction, pointerArea->Size() / 2));
}

}  // namespace Vrumble
