/*
 * Looks up the damage profile for a game mode by name: the first custom entry that matches wins,
 * and the default fills in otherwise.
 */
#include "vehicles/damage/DamageSettings.h"

#include <algorithm>

namespace Vrumble {

DEFINE_TYPE(DamageSettings, BASES(ScriptableSettings<DamageSettings>) FIELDS(defaultProfile, customProfiles))

const DamageProfile& DamageSettings::GetActualProfile(std::string_view mode) const {
    // An entry whose mode is empty is therefore never chosen.
    if (mode.empty()) return defaultProfile;
    const auto found = std::ranges::find(customProfiles, mode, &GamemodedProfile::mode);
    return found != customProfiles.end() ? found->profile : defaultProfile;
}

}  // namespace Vrumble
