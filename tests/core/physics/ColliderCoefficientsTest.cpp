/*
 * Checks that a collision gets the lowest coefficient set for the colliders it touches, and 1 when
 * none is lower. Coefficients are set per collider and go away through the returned handle or
 * TryRemove. Just the first eight contacts of a collision are looked at.
 */
#include "core/physics/ColliderCoefficients.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/physics/PhysicsTest.h"

using namespace Vrumble;

namespace {
using ColliderCoefficientsTest = PhysicsTest;
}

TEST_F(ColliderCoefficientsTest, TheLowestOfTheTouchingColliders) {
    std::vector<BoxCollider*> boxes;
    Collision collision;
    for (int i = 0; i < 9; ++i) {
        boxes.push_back(MakeBox("box" + std::to_string(i), {}, Vector3::One()));
        collision.contacts.push_back({.own = boxes[i]});
    }
    BoxCollider* elsewhere = MakeBox("elsewhere", {}, Vector3::One());

    ColliderCoefficients coefficients;
    EXPECT_EQ(coefficients.GetCoefficient(collision), 1);
    EXPECT_EQ(coefficients.Message(), "");
    coefficients.Set(*boxes[0], 3).KeepForever();
    coefficients.Set(*elsewhere, 0.1f).KeepForever();
    // A 3 doesn't raise the result above 1, and the box with 0.1 takes no part in this collision.
    EXPECT_EQ(coefficients.GetCoefficient(collision), 1);
    coefficients.Set(*boxes[2], 0.5f).KeepForever();
    // The handle is kept so that this one coefficient can be taken back later.
    const Disposable lowest = coefficients.Set(*boxes[3], 0.2f);
    // The ninth contact is one too many.
    coefficients.Set(*boxes[8], 0).KeepForever();
    EXPECT_EQ(coefficients.GetCoefficient(collision), 0.2f);
    EXPECT_THAT(
        coefficients.Message(),
        testing::MatchesRegex("gct: .* \\(tc: 8\\), ast: .*, cct: .* \\(result: 0.2 -- box3\\), clear time: .*"));
    lowest.Dispose();
    // With 0.2 gone the next lowest counts again, so the result can't be remembered across
    // changes.
    EXPECT_EQ(coefficients.GetCoefficient(collision), 0.5f);
    EXPECT_TRUE(coefficients.TryRemove(*boxes[2]));
    EXPECT_FALSE(coefficients.TryRemove(*boxes[2]));

    EXPECT_TRUE(PhysicsExtensions::HasThisCollider(collision, *boxes[7]));
    // The same limit of eight holds here: index 7 is the last contact seen.
    EXPECT_FALSE(PhysicsExtensions::HasThisCollider(collision, *boxes[8]));
}
