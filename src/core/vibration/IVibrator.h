#pragma once

#include <string_view>

#include "core/vibration/VibrationType.h"

namespace Vrumble {

/// One platform's way to buzz.
class IVibrator {
public:
    virtual ~IVibrator() = default;
    virtual void Vibrate() = 0;
    virtual void Vibrate(VibrationType type) = 0;
    /// The vibrator's name in the console.
    virtual std::string_view TypeName() const = 0;
};

}  // namespace Vrumble
