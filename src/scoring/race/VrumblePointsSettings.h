#pragma once

#include "core/settings/ScriptableSettings.h"

namespace Vrumble {

/// There is nothing to set so far.
class VrumblePointsSettings : public ScriptableSettings<VrumblePointsSettings> {
    REFLECT_CLASS(VrumblePointsSettings, BASES(ScriptableSettings<VrumblePointsSettings>))
};

}  // namespace Vrumble
