/*
 * Keeps an on or off state that clicks flip, while OnFrame moves the shown share towards it, so
 * the setters needn't touch the graphics.
 */
#include "engine/ui/controls/Toggle.h"

#include <algorithm>

#include "engine/time/Time.h"

namespace Engine {
namespace {

constexpr float KnobTime = 0.1f;  ///< real seconds from end to end

}  // namespace

DEFINE_TYPE(Toggle, BASES(Control) FIELDS(isOn, onGraphic, knob, changed) CALLS(SetOn, SetOnWithoutNotice))

void Toggle::SetOn(bool value) {
    if (isOn == value) return;
    isOn = value;
    changed.Invoke(value);
}

void Toggle::SetOnWithoutNotice(bool value) {
    isOn = value;
}

void Toggle::OnClick(const PointerEvent&) {
    if (CanInteract()) SetOn(!isOn);
}

void Toggle::OnEnable() {
    Control::OnEnable();
    ShowState(isOn ? 1 : 0);
}

void Toggle::OnFrame() {
    Control::OnFrame();
    const float goal = isOn ? 1 : 0;
    const float step = Time::RealDelta() / KnobTime;
    // Clamping the goal to one step around the share can't overshoot: with a step of 0.16, 0 goes
    // to 0.16, and 0.95 goes to 1.
    if (share != goal) ShowState(std::clamp(goal, share - step, share + step));
}

void Toggle::ShowState(float newShare) {
    share = newShare;
    if (onGraphic) onGraphic->FadeTint({1, 1, 1, share}, 0);
    if (!knob) return;
    const Vector2 end{share, 0.5f};
    knob->SetAnchors(end, end);
    // A pivot equal to the anchor keeps the knob within its parent's ends, whatever its width.
    knob->SetPivot(end);
}

}  // namespace Engine
