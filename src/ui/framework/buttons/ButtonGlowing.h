#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Engine {
class Button;
}

namespace Vrumble {

/// The part of a button that shines while the button is what the player should press.
class ButtonGlowing final : public Component {
    DECLARE_TYPE(ButtonGlowing)
public:
    void Activate();
    void Deactivate();
};

namespace GlowButtonExtensions {

/// Lets the button glow and returns what glows. Null, and a note in the console, when it has no such part.
ButtonGlowing* GlowIfPossible(const Button& button);
void StopGlowingIfHas(const Button& button);
/// Either of the two, also for a button that is hidden.
void SetGlowing(const Button& button, bool value);

}  // namespace GlowButtonExtensions

}  // namespace Vrumble
