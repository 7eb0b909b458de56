#pragma once

#include "core/settings/ScriptableSettings.h"

namespace Vrumble::TutorialSystem {

/// Where the chapters of the guide will go.
class GuideSettings final : public ScriptableSettings<GuideSettings> {
    DECLARE_TYPE(GuideSettings)
};

}  // namespace Vrumble::TutorialSystem
