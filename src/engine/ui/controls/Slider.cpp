/*
 * Turns a number into a knob's place, and a pointer's place into a number. Presses, drags and new
 * ranges all end in SetValueWithoutNotice, which limits the number and has ShowValue set a goal.
 * OnFrame then brings the shown share to that goal, or Place jumps there at once.
 */
#include "engine/ui/controls/Slider.h"

#include <algorithm>
#include <utility>

#include "engine/math/Numbers.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"

namespace Engine {

DEFINE_TYPE(Slider, BASES(Control) FIELDS(value, lowest, highest, isWhole, fill, knob, followTime, changed)
                        CALLS(SetValue, SetValueWithoutNotice))

void Slider::SetValue(float newValue) {
    const float before = value;
    SetValueWithoutNotice(newValue);
    if (value != before) changed.Invoke(value);
}

void Slider::SetValueWithoutNotice(float newValue) {
    value = Limited(newValue);
    ShowValue();
}

void Slider::SetRange(float newLowest, float newHighest) {
    lowest = newLowest;
    highest = newHighest;
    // Setting the value again limits it to the new range and works out its share anew, even when
    // the number stays.
    SetValue(value);
}

void Slider::SetWhole(bool newValue) {
    isWhole = newValue;
    SetValue(value);
}

float Slider::Limited(float number) const {
    const float limited = std::max(lowest, std::min(number, highest));
    return isWhole ? Round(limited) : limited;
}

void Slider::OnPress(const PointerEvent& event) {
    Control::OnPress(event);
    FollowPointer(event.position);
}

void Slider::OnDragged(const PointerEvent& event) {
    FollowPointer(event.position);
}

void Slider::FollowPointer(Vector2 screenPoint) {
    if (!CanInteract()) return;
    const RectTransform* way = knob ? knob->ParentRect() : nullptr;
    if (!way) way = &GetRectTransform();
    const std::optional<Vector2> point = Canvas::PointIn(*way, screenPoint);
    if (!point || way->Width() <= 0) return;
    // On a way that begins at -100 and is 200 wide, x = 50 is a share of 0.75; a range from 0 to 4
    // makes 3 of it.
    SetValue(Lerp(lowest, highest, (point->x - way->GetRect().min.x) / way->Width()));
}

void Slider::OnEnable() {
    Control::OnEnable();
    wasSeen = false;
    // With time left over, ShowValue would return early for an unchanged goal and leave the knob
    // halfway.
    timeToGo = 0;
    ShowValue();
}

void Slider::OnFrame() {
    Control::OnFrame();
    wasSeen = true;
    if (timeToGo <= 0) return;
    const float step = Time::Scale() == 0 ? timeToGo : std::min(timeToGo, Time::Delta());
    // Dividing by the time that is left keeps the pace even: from 0 to 1 in 0.2 seconds, frames of
    // 0.05 give 0.25, then 0.5.
    Place(share + (goal - share) * step / timeToGo);
    timeToGo -= step;
}

void Slider::ShowValue() {
    const float before = std::exchange(goal, highest > lowest ? (value - lowest) / (highest - lowest) : 0);
    // The same goal doesn't start a running movement again.
    if (timeToGo > 0 && goal == before) return;
    timeToGo = wasSeen && Time::Scale() != 0 ? followTime : 0;
    if (timeToGo == 0) Place(goal);
}

void Slider::Place(float newShare) {
    share = newShare;
    if (fill) fill->SetAnchors({0, fill->AnchorMin().y}, {share, fill->AnchorMax().y});
    if (knob) knob->SetAnchors({share, knob->AnchorMin().y}, {share, knob->AnchorMax().y});
}

}  // namespace Engine
