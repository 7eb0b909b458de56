/*
 * Gives `Light` to a call that names no strength, where `AndroidVibrator` takes `Medium`.
 */
#pragma once

#include "core/vibration/IVibrator.h"

namespace Vrumble {

/// Taps instead of buzzing.
class iOSVibrator final : public IVibrator {
public:
    void Vibrate() override { Vibrate(VibrationType::Light); }
    void Vibrate(VibrationType type) override;
    std::string_view TypeName() const override { return "iOSVibrator"; }
};

}  // namespace Vrumble
