#pragma once

#include "core/vibration/IVibrator.h"

namespace Vrumble {

/// For devices of which nothing is known: one buzz, always the same.
class HandheldVibrator final : public IVibrator {
public:
    void Vibrate() override;
    void Vibrate(VibrationType) override { Vibrate(); }
    std::string_view TypeName() const override { return "HandheldVibrator"; }
};

}  // namespace Vrumble
