/*
 * Pins down the conventions of rotations: which way positive angles turn, in which order they
 * apply and in which range they are read back. Most checks turn a known direction and compare
 * where it ends up, as two different sets of angles can mean the same rotation. The awkward cases
 * are included: straight up and down, opposite directions and the step from 360 to 0.
 */
#include "engine/math/Quaternion.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

::testing::AssertionResult Near(Vector3 a, Vector3 b, float tolerance) {
    // A result that is not a number fails too, because the comparison is then false.
    if (Distance(a, b) < tolerance) return ::testing::AssertionSuccess();
    return ::testing::AssertionFailure() << "(" << a.x << ", " << a.y << ", " << a.z << ") isn't (" << b.x << ", "
                                         << b.y << ", " << b.z << ")";
}

TEST(Quaternion, TurnsTheWayAnglesSay) {
    // Positive yaw turns forward to the right and right to the back.
    EXPECT_TRUE(Near(Quaternion::Euler(0, 90, 0) * Vector3(10, 0, 20), {20, 0, -10}, 1e-4f));
    EXPECT_TRUE(Near(Quaternion::Euler(90, 0, 0) * Vector3::Forward(), {0, -1, 0}, 1e-6f));
    EXPECT_TRUE(Near(Quaternion::Euler(0, 0, 90) * Vector3::Right(), {0, 1, 0}, 1e-6f));
    // Roll first, then pitch, then yaw: any other order leads elsewhere.
    EXPECT_TRUE(Near(Quaternion::Euler(90, 90, 90) * Vector3::Right(), {1, 0, 0}, 1e-6f));
    // Pitch takes forward down, and yaw leaves it there. With yaw first it would end up at (1, 0,
    // 0).
    EXPECT_TRUE(Near(Quaternion::Euler(90, 90, 0) * Vector3::Forward(), {0, -1, 0}, 1e-6f));
}

TEST(Quaternion, ReadsAnglesBack) {
    // Pitch comes back between 0 and 90 or between 270 and 360, so 271 stands for -89.
    for (const Vector3 angles : {Vector3(0, 0, 0), Vector3(30, 200, 310), Vector3(271, 1, 2), Vector3(89, 359, 181)})
        EXPECT_TRUE(Near(Quaternion::Euler(angles).EulerAngles(), angles, 0.01f));

    // Beyond straight up there is a second way to say the same.
    EXPECT_TRUE(Near(Quaternion::Euler(100, 0, 0).EulerAngles(), {80, 180, 180}, 0.01f));
    // Straight up or down, yaw and roll turn about the same axis and can't be told apart, so the
    // rotations are compared and not the angles.
    for (const float pitch : {90.f, -90.f}) {
        const Quaternion vertical = Quaternion::Euler(pitch, 40, 25);
        EXPECT_TRUE(Quaternion::Euler(vertical.EulerAngles()) == vertical) << pitch;
    }
    // Two full turns each way must fold into 0 up to, but not including, 360.
    for (float yaw = -720; yaw <= 720; yaw += 7.5f) {
        const Vector3 angles = Quaternion::Euler(0, yaw, 0).EulerAngles();
        EXPECT_GE(angles.y, 0) << yaw;
        EXPECT_LT(angles.y, 360) << yaw;
    }
}

TEST(Quaternion, LooksAlongADirection) {
    const Vector3 directions[] = {{0, 0, 1}, {0, 0, -1}, {1, 2, 3}, {-4, 0.1f, -1}, {0, 1, 0}, {0, -5, 0}, {1, -9, 0}};
    for (const Vector3 direction : directions) {
        const Quaternion look = Quaternion::LookRotation(direction);
        EXPECT_TRUE(Near(look * Vector3::Forward(), direction.Normalized(), 1e-5f));
        // The head never tips below the horizon, with a little room for rounding.
        EXPECT_GE((look * Vector3::Up()).y, -1e-6f);
        // Pairs every direction with every other and itself. Opposite ones, such as forward and
        // back, have no single axis to turn about, yet must arrive.
        for (const Vector3 from : directions)
            EXPECT_TRUE(Near(Quaternion::FromTo(from, direction) * from.Normalized(), direction.Normalized(), 1e-5f));
    }
    EXPECT_TRUE(Quaternion::LookRotation({}) == Quaternion::Identity());
}

TEST(Quaternion, BlendsTheShortWay) {
    // From 350 to 30 the short way leads over 0 and measures 40 degrees; the long one would be
    // 320.
    const Quaternion from = Quaternion::Euler(0, 350, 0), to = Quaternion::Euler(0, 30, 0);
    EXPECT_NEAR(Angle(from, to), 40, 1e-3);
    // For so small an angle the cosine is 1 in float, so an arc cosine alone would give 0.
    EXPECT_NEAR(Angle(from, Quaternion::Euler(0, 350.01f, 0)), 0.01, 1e-3);
    // A quarter of 40 is 10, and 350 + 10 is 0 again.
    EXPECT_NEAR(Slerp(from, to, 0.25f).EulerAngles().y, 0, 1e-3);
    EXPECT_NEAR(Lerp(from, to, 0.5f).EulerAngles().y, 10, 1e-3);
    EXPECT_NEAR(RotateTowards(from, to, 15).EulerAngles().y, 5, 1e-3);
    // A step larger than the angle stops at the target.
    EXPECT_NEAR(RotateTowards(from, to, 400).EulerAngles().y, 30, 1e-3);
}

}  // namespace
