/*
 * Turns a control's state into what it shows. Events and OnFrame ask LookNow for the present look
 * and hand it to Show, which does nothing while it equals the last one shown. Whether a press
 * counts is asked separately, through CanInteract, so a locked control can refuse presses and
 * still look usable.
 */
#include "engine/ui/controls/Control.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Panel.h"
#include "engine/ui/controls/ClickPause.h"
#include "engine/ui/events/EventSystem.h"

namespace Engine {
namespace {

// Real seconds.
constexpr float SinkingTime = 0.06f;
constexpr float RisingTime = 0.1f;
constexpr float LightingTime = 0.12f;  ///< from switched off to its own colours

constexpr float PausedShare = 0.8f;  ///< of the light of what has no other way to look switched off

}  // namespace

DEFINE_TYPE(Control, BASES(UiPart) FIELDS(isInteractable, target, colors, face, sinks, disabledPanel, labels,
                                          disabledLabel) CALLS(SetInteractable, Select))

void Control::SetInteractable(bool value) {
    // After Lock the flag is already false, so SetInteractable(false) must get past this check to
    // end the lock and show the control switched off.
    if (isInteractable == value && !isLocked) return;
    isInteractable = value;
    isLocked = false;
    if (IsActive()) Show(LookNow());
}

void Control::Lock() {
    if (!isInteractable) return;
    isInteractable = false;
    isLocked = true;
}

bool Control::CanInteract() const {
    return isInteractable && IsActive() && CanvasGroup::AllowInteraction(GetRectTransform()) &&
           !ClickPause::Holds(GetRectTransform());
}

void Control::SetColors(const ColorBlock& value) {
    colors = value;
    // Show gets the old look while the field becomes Unknown, so it can't return early and puts on
    // the new colours without a fade.
    if (IsActive()) Show(std::exchange(look, Look::Unknown));
}

Graphic* Control::Target() const {
    return target ? target.Get() : Get<Graphic>();
}

void Control::Select() {
    if (CanInteract()) EventSystem::Select(&Owner());
}

bool Control::IsSelected() const {
    return EventSystem::Selected() == &Owner();
}

void Control::OnPress(const PointerEvent&) {
    if (!CanInteract()) return;
    isPressed = true;
    Select();
    Show(LookNow());
}

void Control::OnRelease(const PointerEvent&) {
    isPressed = false;
    Show(LookNow());
}

void Control::OnSelected() {
    Show(LookNow());
}

void Control::OnDeselected() {
    Show(LookNow());
}

void Control::OnEnable() {
    look = Look::Unknown;
    Show(LookNow());
}

void Control::OnDisable() {
    isPressed = false;
    if (IsSelected()) EventSystem::Select(nullptr);
}

void Control::OnFrame() {
    // The groups above may have changed, too.
    if (const Look now = LookNow(); now != look) Show(now);

    const float goal = isPressed ? 1 : 0;
    if (sunk == goal) return;
    const float before = sunk;
    // A frame of 0.015 seconds sinks it by 0.015 / 0.06 = 0.25, so the whole way takes 0.06
    // seconds at any frame rate.
    const float step = Time::RealDelta() / (isPressed ? SinkingTime : RisingTime);
    sunk = isPressed ? std::min(1.f, sunk + step) : std::max(0.f, sunk - step);
    // Moves by the difference alone, so a place given to the face by others is kept: with sinks =
    // 8, going from 0 to 0.25 lowers it 2 units, and rising adds up to the same way back.
    if (face) face->SetAnchoredPosition(face->AnchoredPosition() - Vector2(0, sinks * (sunk - before)));
    if (auto* panel = dynamic_cast<Panel*>(Target())) panel->SetSunk(sunk);
}

Control::Look Control::LookNow() const {
    const bool looksUsable = (isInteractable || isLocked) && IsActive();
    if (!looksUsable || !CanvasGroup::AllowInteraction(GetRectTransform()) || ClickPause::Holds(GetRectTransform()))
        return Look::Disabled;
    if (isPressed) return Look::Pressed;
    return IsSelected() ? Look::Selected : Look::Normal;
}

void Control::Show(Look now) {
    if (look == now) return;
    const Look before = std::exchange(look, now);
    const bool isFirst = before == Look::Unknown;

    if (Graphic* shown = Target()) {
        Color tint = now == Look::Normal     ? colors.normal
                     : now == Look::Pressed  ? colors.pressed
                     : now == Look::Selected ? colors.selected
                                             : colors.disabled;
        const bool isPaused = ClickPause::Holds(GetRectTransform());
        // A paused control without a disabledPanel is dimmed: a disabled colour of 1 with
        // multiplier 1 becomes 0.8, while alpha stays.
        const float share = colors.multiplier * (isPaused && !disabledPanel ? PausedShare : 1);
        tint = {tint.r * share, tint.g * share, tint.b * share, tint.a};
        shown->FadeTint(tint, isFirst || isPaused ? 0 : colors.fadeDuration);
    }
    const bool isOff = now == Look::Disabled;
    // What follows is needed only when the control goes on or off, or is shown for the first time;
    // Normal to Pressed ends here.
    if (!isFirst && isOff == (before == Look::Disabled)) return;
    if (auto* panel = dynamic_cast<Panel*>(Target()); panel && disabledPanel)
        isOff ? panel->WearInstead(disabledPanel) : panel->WearOwn(isFirst ? 0 : LightingTime);
    for (const Handle<Graphic> label : labels)
        if (label) label->ShowInstead(isOff ? std::optional(disabledLabel) : std::nullopt);
    InteractableChanged();
}

}  // namespace Engine
