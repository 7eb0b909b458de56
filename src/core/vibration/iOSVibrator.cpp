/*
 * Hands over the strength's own number: 0 for `Light`, 2 for `Heavy`.
 */
#include "core/vibration/iOSVibrator.h"

#include "engine/platform/services/Vibrator.h"

namespace Vrumble {

void iOSVibrator::Vibrate(VibrationType type) {
    Services::Vibrator::Current().Tap(static_cast<int>(type));
}

}  // namespace Vrumble
