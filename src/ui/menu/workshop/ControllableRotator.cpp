/*
 * Subscribes to an input panel and turns a target around its vertical axis as the player drags.
 * SetTarget starts both the listening and the first easing to rest. The end of a drag starts a
 * wait, and then the same easing. Both the wait and the easing live in one set, so a new drag
 * stops whichever is running.
 */
#include "ui/menu/workshop/ControllableRotator.h"

#include "engine/events/Streams.h"
#include "engine/math/Quaternion.h"
#include "engine/platform/Display.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/events/PointerEvent.h"
#include "ui/framework/buttons/InputPanel.h"

namespace Vrumble {

DEFINE_TYPE(ControllableRotator, FIELDS(inputPanel, sensetivity, defaultRotation, rotationSpeed, needRestoreRotation,
                                        idlenessTime, ReferenceResolution))

ControllableRotator& ControllableRotator::operator=(const ControllableRotator& other) {
    // The target and both sets are left out: the subscriptions capture the `this` of the object
    // that made them and can't serve another.
    inputPanel = other.inputPanel;
    sensetivity = other.sensetivity;
    defaultRotation = other.defaultRotation;
    rotationSpeed = other.rotationSpeed;
    needRestoreRotation = other.needRestoreRotation;
    idlenessTime = other.idlenessTime;
    ReferenceResolution = other.ReferenceResolution;
    return *this;
}

void ControllableRotator::SetTarget(Transform& value) {
    // Subscribes once for any number of targets. Dispose empties the set, so the next target
    // subscribes anew.
    if (input.Count() == 0) Init();
    if (target == &value) easing.Clear();  // two easings would turn it twice as fast
    // An easing captures its own target, so the one that a former target has under way still
    // brings it to rest.
    target = &value;
    LerpRotation();
}

void ControllableRotator::Init() {
    input.Add(inputPanel->DragStarted().Subscribe([this](Vector2) { easing.Clear(); }));
    input.Add(inputPanel->RawDraging().Subscribe([this](const PointerEvent& event) { OnDrag(event); }));
    input.Add(inputPanel->DragEnded().Subscribe([this](Vector2) { OnEndDrag(); }));
}

void ControllableRotator::Dispose() {
    easing.Clear();
    input.Clear();
}

void ControllableRotator::OnDrag(const PointerEvent& event) const {
    const float inputCoeff = float(Display::Width()) / ReferenceResolution.x;
    if (target) target->Turn({0, event.movement.x * inputCoeff * sensetivity, 0});
}

void ControllableRotator::OnEndDrag() {
    // The timer goes into `easing` too, so a drag that begins within the wait cancels the way
    // back.
    if (needRestoreRotation) easing.Add(Streams::Timer(idlenessTime).Subscribe([this](Unit) { LerpRotation(); }));
}

void ControllableRotator::LerpRotation() {
    constexpr float CloseEnough = 1;  // degrees
    const Quaternion rest = Quaternion::Euler(defaultRotation);
    // Ends the stream within a degree of rest, so the target may stop slightly off it. A target
    // that is already that close isn't moved.
    const auto isAway = [place = target, rest](Unit) { return place && Angle(place->Rotation(), rest) > CloseEnough; };
    easing.Add(Streams::EveryFrame().TakeWhile(isAway).Subscribe([place = target, rest, speed = rotationSpeed](Unit) {
        // Scaled by the frame's time to keep the pace even: at a speed of 60, a frame of 0.02
        // seconds turns it by 1.2 degrees.
        place->SetRotation(RotateTowards(place->Rotation(), rest, speed * Time::Delta()));
    }));
}

}  // namespace Vrumble
