#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"

namespace Engine {
class Button;
}

/// How buttons are wired: a press first shows, and then does what it is for.
///
/// The action comes late and belongs to nobody, so a scene change doesn't keep it from running. What it uses has to be
/// there: give it as `WhileAlive(*this, &ShopWindow::Buy)`.
namespace Vrumble::ButtonExtensions {

/// Runs the action that many real seconds after each click. The button can't be pressed meanwhile. A delay of 0 runs it
/// in the click itself. Nothing happens without a button.
Disposable OnClick(Button* button, std::function<void()> action, float delay);
/// The delay is the time in which the button fades to another colour.
Disposable OnClickUseFadeDuration(Button* button, std::function<void()> action);

}  // namespace Vrumble::ButtonExtensions
