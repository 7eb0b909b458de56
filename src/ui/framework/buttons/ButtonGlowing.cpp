/*
 * Switches a button's glow on and off by switching the scene object that carries it. The free
 * functions look for that part below the button and use its two methods, so a button without one
 * is left as it is.
 */
#include "ui/framework/buttons/ButtonGlowing.h"

#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {

DEFINE_TYPE(ButtonGlowing, BASES(Component) CALLS(Activate, Deactivate))

void ButtonGlowing::Activate() {
    Owner().SetActive(true);
}

void ButtonGlowing::Deactivate() {
    Owner().SetActive(false);
}

namespace GlowButtonExtensions {

ButtonGlowing* GlowIfPossible(const Button& button) {
    // Deactivate turns the whole object off, so the search has to take in objects that are off, or
    // a stopped glow could not be found and started again.
    ButtonGlowing* glow = button.GetInChildren<ButtonGlowing>(true);
    if (glow) {
        glow->Activate();
    } else {
        Console::Log("Button glower not finded at " + button.Name());
    }
    return glow;
}

void SetGlowing(const Button& button, bool value) {
    if (auto* glow = button.GetInChildren<ButtonGlowing>(true)) value ? glow->Activate() : glow->Deactivate();
}

void StopGlowingIfHas(const Button& button) {
    if (ButtonGlowing* glow = button.GetInChildren<ButtonGlowing>()) glow->Deactivate();
}

}  // namespace GlowButtonExtensions

}  // namespace Vrumble
