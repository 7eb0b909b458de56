/*
 * Runs small components and the camera, physics and texture helpers in an empty test scene,
 * stepping simulated time and comparing what they show at chosen moments. The fixture creates the
 * scene first, since the tests place their objects in it. Several tests also check what happens
 * once something a helper relies on is missing or destroyed, such as a rotated object or the
 * current ride camera.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "core/components/CounterValueView.h"
#include "core/components/DevObjectDisabler.h"
#include "core/components/DevStatusObject.h"
#include "core/components/MGE_TemplateOnCollision.h"
#include "core/components/Rotate.h"
#include "core/graphics/RideCamera.h"
#include "core/graphics/TextureHelpers.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/platform/Display.h"
#include "engine/types/Json.h"

using namespace Vrumble;

namespace {

class ComponentsTest : public GameTest {
protected:
    ComponentsTest() { Scenes::Create("Test"); }
};

TEST_F(ComponentsTest, ACounterRunsToItsValue) {
    CounterValueView counter;
    counter.SetNewCurrent(100);
    EXPECT_EQ(counter.GetValueToDiplay(), 0);
    StepSeconds(1);
    EXPECT_NEAR(counter.GetValueToDiplay(), 50, 1);
    EXPECT_NEAR(counter.GetValueRemains(), 50, 1);
    // The run to 100 takes two seconds. Had the repeated target restarted it, the value after
    // another half second would not be 75.
    counter.SetNewCurrent(100);
    StepSeconds(0.5);
    EXPECT_NEAR(counter.GetValueToDiplay(), 75, 1) << "the same target again changed nothing";
    // The target drops from 100 to 0, but the new run starts at the 75 on display, so the number
    // does not jump.
    counter.IncreaseCurrent(-100);
    EXPECT_NEAR(counter.GetValueToDiplay(), 75, 1) << "it goes on from what is shown";
    StepSeconds(2.1);
    EXPECT_EQ(counter.GetValueToDiplay(), 0);
    EXPECT_FALSE(counter.IsAnimationActive());

    // This is 2^53 + 1, which a double cannot hold, so the final value must not come out of
    // floating-point interpolation.
    constexpr std::int64_t Odd = 9'007'199'254'740'993;
    counter.SetNewCurrent(Odd);
    StepSeconds(3);
    EXPECT_EQ(counter.GetValueToDiplay(), Odd) << "exact at the end";

    // A run lasts a tenth of a second per unit of change in either direction, but at least 0.1 and
    // at most 2 seconds: 15 gives 1.5, while 500 is held at 2.
    const struct {
        std::int64_t step;
        float seconds;
    } runs[] = {{1, 0.1f}, {-1, 0.1f}, {15, 1.5f}, {-20, 2}, {500, 2}};
    for (const auto& run : runs) {
        CounterValueView each;
        each.SetNewCurrent(run.step);
        EXPECT_FLOAT_EQ(each.AnimTime(), run.seconds) << run.step;
    }
}

TEST_F(ComponentsTest, ARotatorTurnsWhileItIsOnAndHasSomething) {
    auto* rotate = SceneObject::Create("Rotator")->Add<Rotate>();
    rotate->SetAxis({0, 1, 0});
    SceneObject* thing = SceneObject::Create("Thing");
    rotate->SetObjectToRotate(&thing->GetTransform());
    Step();
    EXPECT_EQ(thing->GetTransform().Rotation(), Quaternion()) << "there was nothing to turn when it was switched on";
    // The object was assigned after the component was switched on, so the turning has to be
    // started by hand. The second call must not double the speed: one second still gives 60
    // degrees.
    rotate->StartRotation();
    rotate->StartRotation();
    StepSeconds(1);
    EXPECT_EQ(thing->GetTransform().Rotation(), Quaternion::Euler(0, 60, 0));
    rotate->SetEnabled(false);
    StepSeconds(1);
    EXPECT_EQ(thing->GetTransform().Rotation(), Quaternion::Euler(0, 60, 0));
    // Switching it on again resumes the turning without another start: half a second adds 30
    // degrees to the 60.
    rotate->SetEnabled(true);
    StepSeconds(0.5);
    EXPECT_EQ(thing->GetTransform().Rotation(), Quaternion::Euler(0, 90, 0));
    DestroyNow(thing);
    Step();
}

TEST_F(ComponentsTest, OnlyDevelopersSeeTheirObjects) {
    const auto make = [](const char* type) {
        SceneObject* object = SceneObject::Create("Object");
        // The object stays inactive until the JSON has set the type, so the disabler first wakes
        // with the right setting.
        object->SetActive(false);
        Component* disabler = object->Add<DevObjectDisabler>();
        PlainJson::Read(std::string(R"({"disableType":)") + type + "}", TypeOf<DevObjectDisabler>(), disabler);
        object->SetActive(true);
        return Handle<SceneObject>(object);
    };
    const Handle<SceneObject> sleeping = make("0"), gone = make("1");
    EXPECT_FALSE(sleeping->IsActive());
    EXPECT_FALSE(gone->IsActive());
    // Both kinds are inactive at once, but type 1 also destroys its object, which shows in the
    // handle after a step.
    Step();
    EXPECT_TRUE(sleeping);
    EXPECT_FALSE(gone);

    // With a status object in the scene, even the destroying type leaves its object active.
    SceneObject::Create("Status")->Add<DevStatusObject>();
    EXPECT_TRUE(make("1")->IsActive());
}

TEST_F(ComponentsTest, KnowsWhatTheRideCameraShows) {
    using namespace PhysicsExtensions;
    EXPECT_FALSE(IsInCameraViewport(Vector3(0, 0, 5), 1)) << "there is no ride";
    Display::SetSize(100, 100);
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->SetOrthographic(true);
    camera->SetOrthographicSize(5);
    RideCamera::SetCurrent(camera);
    // The view reaches 5 units from the centre on each side, edge included. At 5.9 a radius of 1
    // reaches back to 4.9 and is seen; at -6.1 it ends at -5.1 and is not. The last place lies
    // behind the camera.
    const struct {
        Vector3 place;
        float radius;
        bool isIn;
    } cases[] = {{{5, 5, 5}, 0, true},
                 {{5.1f, 0, 5}, 0, false},
                 {{5.9f, 0, 5}, 1, true},
                 {{0, -6.1f, 5}, 1, false},
                 {{0, 0, -1}, 0, false}};
    for (const auto& each : cases)
        EXPECT_EQ(IsInCameraViewport(each.place, each.radius), each.isIn) << each.place.x << " " << each.place.y;
    // x = 5 is the right edge, pixel 100, y = 0 is the middle, pixel 50, and z keeps the distance
    // from the camera.
    EXPECT_EQ(GetScreenPosition({5, 0, 2}), Vector3(100, 50, 2));
    DestroyNow(&camera->Owner());
    EXPECT_FALSE(IsInCameraViewport(Vector3(0, 0, 5), 1)) << "it is gone with its scene";
}

TEST_F(ComponentsTest, FindsTheColoursOfATexture) {
    Image image(3, 2, {255, 0, 0});
    image.At(0, 0) = {0, 0, 0};
    image.At(1, 0) = {255, 255, 255};
    image.At(2, 0) = {0, 0, 255};
    Texture* texture = Assets::Create<Texture>("Skin");
    texture->SetPixels(image);
    // Of the six pixels three stay red and one is blue. The black and the white one are left out,
    // and the most frequent colour comes first.
    const auto colors = TextureHelpers::GetTopColors(texture);
    ASSERT_EQ(colors.size(), 2u);
    EXPECT_EQ(colors[0].color, Color(1, 0, 0));
    EXPECT_EQ(colors[0].occurance, 3);
    EXPECT_EQ(colors[1].color, Color(0, 0, 1));
    EXPECT_TRUE(TextureHelpers::GetTopColors(nullptr).empty());
    Destroy(texture);
    Step();
}

}  // namespace
