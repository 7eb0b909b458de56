/*
 * Defines how a combo level prints itself and the fallback levels that Combos() returns when none
 * are configured.
 */
#include "scoring/combo/VrumbleComboSettings.h"

#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(VrumbleComboSettings, BASES(ScriptableSettings<VrumbleComboSettings>) FIELDS(comboTimeout, combos))

std::string VrumbleComboSettings::Combo::ToString() const {
    return Format("{0} : x{1}; to next {2}", label, multiplier, vrumbleEventsRequired);
}

const std::vector<VrumbleComboSettings::Combo>& VrumbleComboSettings::DefaultCombos() {
    // The colours are left out, so these levels get the default one of Combo. A series starts at
    // the first level, so OnGainVrumblepoints never compares its 0.
    static FirstUse<const std::vector<Combo>> combos(std::vector<Combo>{
        {"", 1, 0}, {"nice", 1, 3}, {"cool", 2, 5}, {"awesome", 3, 6}, {"unstoppable", 4, 7}, {"brutal", 5, 8}});
    return combos;
}

}  // namespace Vrumble::ScoreSystem
