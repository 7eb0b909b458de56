/*
 * Turns digit keys into an index and passes debug input on to weapons or powerups, depending on
 * Shift.
 */
#include "combat/DebugKeys.h"

#include "combat/powerups/Powerup.h"
#include "combat/weapons/assets/PowerapableWeaponsSettings.h"
#include "engine/input/Input.h"
#include "engine/input/Key.h"

namespace Vrumble::DebugKeys {

std::optional<std::size_t> ChosenIndex() {
    constexpr int KeyCount = 8;
    constexpr int ControlStep = 9;
    // Ctrl counts in the frame of its own press: together with 1 it gives 9, with 8 it gives 16,
    // and 8 is never returned.
    const bool withControl = Input::WentDown(Key::LeftControl) || Input::WentDown(Key::RightControl);
    for (int i = 0; i < KeyCount; ++i)
        if (Input::WentDown(Key(int(Key::Digit1) + i))) return std::size_t(i + (withControl ? ControlStep : 0));
    return std::nullopt;
}

void ProcessDebugInput() {
    // The index serves as a mere trigger here; the handlers get no argument.
    if (!ChosenIndex()) return;
    if (Input::IsDown(Key::LeftShift) || Input::IsDown(Key::RightShift)) {
        WeaponSystem::PowerapableWeaponsSettings::ProcessDebugInput();
    } else {
        Powerup::ProcessDebugInput();
    }
}

}  // namespace Vrumble::DebugKeys
