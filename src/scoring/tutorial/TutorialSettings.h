#pragma once

#include "core/settings/ScriptableSettings.h"

namespace Vrumble::TutorialSystem {

class TutorialSettings final : public ScriptableSettings<TutorialSettings> {
    DECLARE_TYPE(TutorialSettings)

public:
    // A new player's wallet is filled up to these.

    std::uint8_t goldValueAtStart = 15;
    std::int32_t bucksValueAtStart = 100;  ///< below 0 for none

    /// Who has wrecked that many cars needs no lesson in steering.
    std::uint8_t crashesToSkipHandling = 20;
};

}  // namespace Vrumble::TutorialSystem
