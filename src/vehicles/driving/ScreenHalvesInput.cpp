#include "vehicles/driving/ScreenHalvesInput.h"

#include "engine/input/Input.h"
#include "engine/platform/Display.h"

namespace Vrumble {

bool ScreenHalvesInput::IsDoubleSideTouch() const {
    return Input::Touches().size() > 1 || Input::Axis("Vertical") < 0;
}

float ScreenHalvesInput::GetMainAxis() const {
    if (Input::Touches().empty()) return Input::Axis("Horizontal");
    const int middle = Display::Width() / 2;
    return Input::Touches()[0].position.x >= static_cast<float>(middle) ? 1 : -1;
}

}  // namespace Vrumble
