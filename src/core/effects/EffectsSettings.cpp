/*
 * Registers the settings type and its template fields, which the getters hand out unchanged.
 */
#include "core/effects/EffectsSettings.h"

namespace Vrumble {

DEFINE_TYPE(EffectsSettings,
            BASES(ScriptableSettings<EffectsSettings>)
                FIELDS(photographTemplate, skidTemplate, colorTrailTemplate, vehicleAudioSystem, animatedLabeledIcon))

}  // namespace Vrumble
