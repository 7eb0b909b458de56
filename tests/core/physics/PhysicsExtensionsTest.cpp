/*
 * Pins geometric helpers to hand-worked numbers: signed angles around an up axis, limits per
 * component, a limited pitch and random offsets.
 */
#include "core/physics/PhysicsExtensions.h"

#include "GameTest.h"
#include "engine/math/Random.h"

using namespace Vrumble;
using namespace Vrumble::PhysicsExtensions;

TEST(PhysicsExtensionsTest, AnglesAreNegativeToTheRight) {
    const Vector3 here(5, 1, 5), east(1, 0, 0);
    struct Case {
        const char* name;
        Vector3 way;
        float angle;
    };
    // Targets are built as here + way, so the zero way asks for the angle to the own position,
    // which has to be 0.
    for (const Case& each :
         {Case{"ahead", {2, 0, 0}, 0}, Case{"behind", {-2, 0, 0}, 180}, Case{"right", {0, 0, -3}, -90},
          Case{"left", {0, 0, 3}, 90}, Case{"here", {}, 0}, Case{"half left", {1, 0, 1}, 45}}) {
        EXPECT_NEAR(AngleTo(here, east, here + each.way), each.angle, 1e-3) << each.name;
    }
    // Turning the up axis over flips the sign: the target that gave 90 above now gives -90.
    EXPECT_NEAR(AngleTo(here, east, here + Vector3(0, 0, 3), -Vector3::Up()), -90, 1e-3);
}

TEST(PhysicsExtensionsTest, LimitsComponentsAndPitch) {
    EXPECT_EQ(Clamp(Vector3(5, -5, 1), Vector3(-2, 2, 2)), Vector3(2, -2, 1));
    EXPECT_EQ(Clamp(Vector3(5, 0, 1), Vector3(3, 3, 3), Vector3(2, 4, 4)), Vector3(3, 3, 3));
    for (const auto& [pitch, expected] : {std::pair(70.f, 45.f), {-70.f, -30.f}, {20.f, 20.f}}) {
        const Quaternion limited = ClampRotationAroundXAxis(Quaternion::Euler(pitch, 0, 0), -30, 45);
        // The result is scaled to w = 1, not to unit length, hence the Normalized() before
        // comparing.
        EXPECT_EQ(limited.w, 1);
        EXPECT_EQ(limited.Normalized(), Quaternion::Euler(expected, 0, 0));
    }
}

TEST(PhysicsExtensionsTest, DeviatesInTheOrderOfTheAxes) {
    Random::Shared() = Random(5);
    const Vector3 deviated = RandomDeviation(Vector3(1, 2, 3), Vector3(1, 0, 2));
    // A second generator with the same seed replays the draws in the order x, y, z.
    Random expected(5);
    EXPECT_EQ(deviated.x, 1 + expected.Real(-1, 1));
    EXPECT_EQ(deviated.y, 2 + expected.Real(0, 0));
    EXPECT_EQ(deviated.z, 3 + expected.Real(-2, 2));
}
