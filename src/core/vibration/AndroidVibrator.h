#pragma once

#include <cstdint>

#include "core/vibration/IVibrator.h"

namespace Vrumble {

/// Knows only how long a buzz lasts, so that is what tells a heavy one from a light one.
class AndroidVibrator final : public IVibrator {
public:
    /// `Light` takes no time at all and can't be felt.
    static std::int64_t TypeToMiliseconds(VibrationType type) { return static_cast<std::int64_t>(type) * 100; }

    void Vibrate() override { Vibrate(VibrationType::Medium); }
    void Vibrate(VibrationType type) override;
    std::string_view TypeName() const override { return "AndroidVibrator"; }
};

}  // namespace Vrumble
