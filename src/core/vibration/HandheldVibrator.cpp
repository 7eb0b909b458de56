/*
 * Asks the platform's vibrator for one fixed buzz, whichever strength the caller named.
 */
#include "core/vibration/HandheldVibrator.h"

#include "engine/platform/services/Vibrator.h"

namespace Vrumble {

void HandheldVibrator::Vibrate() {
    constexpr int Milliseconds = 400;
    Services::Vibrator::Current().Vibrate(Milliseconds);
}

}  // namespace Vrumble
