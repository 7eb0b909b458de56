/*
 * Checks how a car finds its way: a sensor that picks the next point of a free lane, a checker for
 * a single straight line, and paths that are passed point by point. The sensor tests set up boxes
 * step by step and ask again after each, so the later answers depend on the boxes placed before.
 */
#include "carlogic/ai/SimplePath.h"
#include "carlogic/ai/ThreeRaySensor.h"
#include "carlogic/ai/WayChecker.h"
#include "engine/base/Error.h"
#include "engine/physics/PhysicsTest.h"

using namespace Vrumble;

namespace {

/// Looks 12 m far from the origin to the north, for a lane that is 4 m wide.
class SensorTest : public PhysicsTest {
protected:
    SensorTest() { sensor.SetWidth(4); }

    Transform& host = SceneObject::Create("host")->GetTransform();
    ThreeRaySensor sensor{host, {.layerMask = AllLayers, .range = 12}};
};

}  // namespace

TEST_F(SensorTest, FindsALaneAroundWhatIsInTheWay) {
    const Vector3 destination{0, 0, 30};
    EXPECT_EQ(sensor.GetNextPointTo(destination), Vector3(0, 0, 12)) << "nothing is in the way";

    MakeBox("left", {-2, 0, 8}, {1, 1, 1});
    EXPECT_EQ(sensor.GetNextPointTo(destination), Vector3(2, 0, 12)) << "a lane further right is free";
    MakeBox("far right", {4, 0, 8}, {1, 1, 1});
    const Vector3 aside = sensor.GetNextPointTo(destination);
    // The lane to the right is now blocked as well. From 2 m aside the sensor turns 45 degrees and
    // goes its 12 m, which makes x about 10.49.
    EXPECT_NEAR(aside.x, 2 + 12 * std::sqrt(0.5f), 0.01f) << "none ahead is";

    // With its back to a wall, and with walls around it, it can only try.
    for (const float x : {-3.f, 3.f}) MakeBox("side", {x, 0, 0}, {1, 1, 20});
    MakeBox("front", {0, 0, 5}, {8, 1, 1});
    // With no free lane left, it hands back the destination itself.
    EXPECT_EQ(sensor.GetNextPointTo(destination), destination);
    sensor.SetIgnore([](const Transform&) { return true; });
    EXPECT_EQ(sensor.GetNextPointTo(destination), Vector3(0, 0, 12));
}

TEST_F(SensorTest, LooksFirstWhereItWantsToGo) {
    MakeBox("front", {0, 0, 8}, {1, 1, 1});
    // The box stands in the middle and leaves both sides equally free, so one metre in the
    // destination decides.
    EXPECT_GT(sensor.GetNextPointTo({1, 0, 30}).x, 0);
    EXPECT_LT(sensor.GetNextPointTo({-1, 0, 30}).x, 0);
    WayChecker checker;
    RayHit hit;
    EXPECT_TRUE(checker.IsObstacle({}, {0, 0, 30}, hit));
    EXPECT_EQ(hit.collider->Name(), "front");
    EXPECT_FALSE(checker.IsObstacle({}, {30, 0, 0}, hit));
}

TEST_F(SensorTest, PathsArePassedPointByPoint) {
    Vector3 target;
    SimplePath path({{0, 0, 0}, {0, 0, 5}, {0, 0, 10}, {5, 0, 10}});
    EXPECT_FALSE(path.IsTargetDestinated({0, 0, 0.5f}, target));
    EXPECT_EQ(target, Vector3(0, 0, 5));
    EXPECT_FALSE(path.IsTargetDestinated({0, 0, 10}, target)) << "it has to go back for the second";
    EXPECT_EQ(target, Vector3(0, 0, 5));
    Vector3 passed{1, 1, 1};
    EXPECT_TRUE(path.HasDestinatedPoint(passed));
    EXPECT_EQ(passed, Vector3());

    SimplePath shortcut({{0, 0, 0}, {0, 0, 5}, {0, 0, 10}, {5, 0, 10}}, SimplePath::Mode::SearchNearestNext);
    // At 8 the point at 10 is nearer than the one at 5, so this mode skips the second point that
    // the default mode insists on.
    EXPECT_FALSE(shortcut.IsTargetDestinated({0, 0, 8}, target));
    EXPECT_EQ(target, Vector3(0, 0, 10));
    SimplePath jump({{0, 0, 0}, {0, 0, 5}, {0, 0, 50}}, SimplePath::Mode::SearchNearestNext);
    EXPECT_TRUE(jump.IsTargetDestinated({0, 0, 5}, target)) << "the point that it has skipped to is reached";
    EXPECT_TRUE(shortcut.IsTargetDestinated({5, 0, 10}, target));
    // Passed points are dropped, but the last one stays.
    EXPECT_EQ(shortcut.Points().size(), 1u);
    EXPECT_THROW(SimplePath({}).NextPoint(), InvalidOperationError);
}
