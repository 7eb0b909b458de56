/*
 * Checks which platform call each vibrator makes for a given strength. The calls are recorded in a
 * file, which is compared as a whole at the end, so the order of the steps matters. The vibrator
 * is replaced twice on the way.
 */
#include "core/vibration/Vibration.h"

#include <gmock/gmock.h>

#include "core/vibration/HandheldVibrator.h"
#include "core/vibration/iOSVibrator.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"

namespace Vrumble {
namespace {

TEST(VibrationTest, AsksThePlatformForTheStrength) {
    Vibration::Vibrate(VibrationType::None);
    Vibration::Vibrate(VibrationType::Medium);
    Vibration::Vibrate(VibrationType::Heavy);
    EXPECT_TRUE(Vibration::HasVibrator());

    // SetVibrator takes a reference, so the object is static to outlive this test.
    static iOSVibrator tapping;
    Vibration::SetVibrator(tapping);
    Vibration::Vibrate(VibrationType::Heavy);
    static HandheldVibrator buzzing;
    Vibration::SetVibrator(buzzing);
    Vibration::Vibrate(VibrationType::Light);
    EXPECT_FALSE(Vibration::HasVibrator());

    // None leaves no line. Heavy is a pulse of 200 ms at first, but a tap of strength 2 once the
    // vibrator is replaced.
    EXPECT_EQ(Files::Read(Services::CallRecord::File()), R"({"call":"Vibrator.Vibrate","milliseconds":100}
{"call":"Vibrator.Vibrate","milliseconds":200}
{"call":"Vibrator.Tap","strength":2}
{"call":"Vibrator.Vibrate","milliseconds":400}
)");
}

}  // namespace
}  // namespace Vrumble
