#pragma once

#include <string_view>

#include "core/names/NameAnnotation.h"
#include "core/settings/ScriptableSettings.h"
#include "vehicles/damage/DamageProfile.h"

namespace Vrumble {

/// The damage rules of the game modes.
class DamageSettings final : public ScriptableSettings<DamageSettings> {
    DECLARE_TYPE(DamageSettings)
public:
    struct GamemodedProfile {
        REFLECT_RECORD(GamemodedProfile, NAMED_FIELD(mode, GamemodeAssetPopup()) FIELDS(profile))
        std::string mode;  ///< its name
        DamageProfile profile;
    };

    /// The default one for a mode without its own, and outside any mode ("").
    const DamageProfile& GetActualProfile(std::string_view mode) const;
    /// Lets hits go by that mode's rules from now on. Whoever changes the mode calls it.
    void ActualizeDamageProfile(std::string_view mode) const {
        DamageProfile::SetActualProfile(GetActualProfile(mode));
    }

private:
    DamageProfile defaultProfile;
    std::vector<GamemodedProfile> customProfiles;
};

}  // namespace Vrumble
