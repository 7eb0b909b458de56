/*
 * Tracks the combo of the current series in static state: gains raise the counter, the counter
 * raises the level, and LevelChanged is raised only when the level really moves.
 */
#include "scoring/combo/VrumbleCombo.h"

#include <algorithm>

#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"

namespace Vrumble::ScoreSystem {

Event<>& VrumbleCombo::LevelChanged() {
    static FirstUse<Event<>> changed;
    return changed;
}

void VrumbleCombo::SetLevel(int value) {
    const int level = std::min(value, int(Settings().Combos().size()) - 1);
    if (level < 0 || level == currentComboLevel) return;
    currentComboLevel = level;
    LevelChanged().Raise();
}

void VrumbleCombo::OnGainVrumblepoints() {
    ++vrumbleCounter;
    const auto& combos = Settings().Combos();
    const int next = Level() + 1;
    // The comparison is strict and looks one level ahead: with the default levels, level 1
    // requires 3, so the fourth gain reaches it.
    if (next < int(combos.size()) && combos[next].vrumbleEventsRequired < vrumbleCounter) IncreaseComboLevel();
}

void VrumbleCombo::IncreaseComboLevel() {
    SetLevel(Level() + 1);
    Log::Console("Combo increased to " + Current().ToString(), true);
}

void VrumbleCombo::ResetMultiplier() {
    vrumbleCounter = 0;
    SetLevel(0);
}

}  // namespace Vrumble::ScoreSystem
