/*
 * Turns touches and the input axes into steering. With each input update, fingers that just came
 * down are checked for a control beneath them, and the ids of those that hit one are kept. The
 * queries then read the current touches and pass over these ids, so they rely on that update
 * having run first.
 */
#include "vehicles/driving/ScreenHalvesInput.h"

#include <algorithm>

#include "engine/input/Input.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/events/EventSystem.h"

namespace Vrumble {

ScreenHalvesInput::ScreenHalvesInput() {
    watching.Add(Input::Updated().Subscribe([this] { NoteTouchesOnButtons(); }));
}

void ScreenHalvesInput::NoteTouchesOnButtons() {
    for (const Touch& touch : Input::Touches()) {
        if (touch.phase != TouchPhase::Began) continue;
        // An id can come back with a later touch, so what an earlier one left here goes first.
        std::erase(touchesOnButtons, touch.id);
        // A button may be gone as soon as it is pressed.
        const SceneObject* pressed = EventSystem::PressedBy(touch.id);
        if (pressed && pressed->GetInParents<Control>()) touchesOnButtons.push_back(touch.id);
    }
}

bool ScreenHalvesInput::Steers(const Touch& touch) const {
    const auto isFinger = [](const Touch& other) { return other.id != 0 && !other.IsOver(); };
    // Beside a thumb on the screen, the mouse is a palm on the touch pad.
    if (touch.id == 0 && std::ranges::any_of(Input::Touches(), isFinger)) return false;
    return !touch.IsOver() && std::ranges::count(touchesOnButtons, touch.id) == 0;
}

bool ScreenHalvesInput::IsDoubleSideTouch() const {
    const auto fingers = std::ranges::count_if(Input::Touches(), [this](const Touch& touch) { return Steers(touch); });
    return fingers > 1 || Input::Axis("Vertical") < 0;
}

float ScreenHalvesInput::GetEventDataAxis(Vector2 screenPosition) {
    // Whole pixels: at a width of 1081 the middle is 540, and x = 540 already steers right.
    const int middle = Display::Width() / 2;
    return screenPosition.x >= static_cast<float>(middle) ? 1 : -1;
}

float ScreenHalvesInput::GetMainAxis() const {
    // The first touch that counts decides; a second one on the other half changes nothing here.
    for (const Touch& touch : Input::Touches())
        if (Steers(touch)) return GetEventDataAxis(touch.position);
    return Input::Axis("Horizontal");
}

}  // namespace Vrumble
