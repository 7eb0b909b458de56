/*
 * Turns a strength into a length: `Heavy` is 2, so it asks for 200.
 */
#include "core/vibration/AndroidVibrator.h"

#include "engine/platform/services/Vibrator.h"

namespace Vrumble {

void AndroidVibrator::Vibrate(VibrationType type) {
    Services::Vibrator::Current().Vibrate(TypeToMiliseconds(type));
}

}  // namespace Vrumble
