/*
 * Drives tweens on one scene object frame by frame and checks where it stands and how it is turned
 * on the way. The numbers rest on frames of 0.1 s: with the shared goal two steps use up the
 * delay, and ten more finish the way from x = 10 to 20. Constructing a tween starts it, without a
 * call to Play.
 */
#include "engine/time/Tween.h"

#include "NotesTest.h"

using namespace Engine;

namespace {

class TweenTest : public NotesTest {
protected:
    TweenTest() {
        Scenes::Create("Test");
        object = SceneObject::Create("Moved");
        object->GetTransform().SetPosition({10, 0, 0});
    }

    float X() const { return object->GetTransform().Position().x; }
    float Yaw() const { return object->GetTransform().Rotation().EulerAngles().y; }

    static TweenGoal Goal() {
        return {.position = {20, 0, 0}, .rotation = Quaternion::Euler(0, 90, 0), .duration = 1, .delay = 0.2};
    }

    Handle<SceneObject> object;
};

TEST_F(TweenTest, TakesPositionAndRotationAlong) {
    const Tween tween(object->GetTransform(), Goal());
    Step(2);
    EXPECT_FLOAT_EQ(X(), 10);
    Step(5);
    EXPECT_NEAR(X(), 15, 1e-4);
    EXPECT_NEAR(Yaw(), 45, 1e-3);
    EXPECT_TRUE(tween.IsActive());
    Step(5);
    EXPECT_EQ(object->GetTransform().Position(), Vector3(20, 0, 0));
    EXPECT_EQ(object->GetTransform().Rotation(), Quaternion::Euler(0, 90, 0));
    EXPECT_FALSE(tween.IsActive());
}

TEST_F(TweenTest, StopsWhereItStandsAndRewindsWithItsDelay) {
    Tween tween(object->GetTransform(), Goal());
    Step(7);
    tween.Rewind();
    EXPECT_FLOAT_EQ(X(), 10);
    EXPECT_NEAR(Yaw(), 0, 1e-3);
    // Rewinding also pauses: five steps would outlast the delay, yet nothing moves before Play.
    Step(5);
    EXPECT_FLOAT_EQ(X(), 10);
    EXPECT_TRUE(tween.IsActive());

    tween.Play();
    Step(7);
    EXPECT_NEAR(X(), 15, 1e-4);
    tween.Stop();
    Step(3);
    EXPECT_NEAR(X(), 15, 1e-4);
    EXPECT_FALSE(tween.IsActive());
    // Stopping is final. If the tween ran again, three steps would put x at 11.
    tween.Rewind();
    tween.Play();
    Step(3);
    EXPECT_NEAR(X(), 15, 1e-4);
}

TEST_F(TweenTest, FollowsItsEasingInTheParentsSpace) {
    SceneObject* parent = SceneObject::Create("Parent");
    parent->GetTransform().SetPosition({100, 0, 0});
    object->GetTransform().SetParent(&parent->GetTransform(), false);
    TweenGoal goal = Goal();
    goal.space = TweenGoal::Space::Parent;
    goal.delay = 0;
    goal.easing = [](float time) { return time * time; };
    const Tween tween(object->GetTransform(), goal);
    Time::SetScale(0);
    Step(3);
    Time::SetScale(1);
    Step(5);
    // Halfway the easing gives 0.5 * 0.5 = 0.25, so the local x is 12.5, and the parent adds 100.
    // The steps at scale 0 count for nothing.
    EXPECT_NEAR(X(), 112.5, 1e-3);
}

TEST_F(TweenTest, EndsWithItsTransform) {
    const Tween tween(object->GetTransform(), Goal());
    Step(5);
    // Destroyed 0.3 s into the movement, while the tween still has a way to go.
    Destroy(object.Get());
    Step(2);
    EXPECT_FALSE(tween.IsActive());
    EXPECT_EQ(TakeErrors(), "");
}

}  // namespace
