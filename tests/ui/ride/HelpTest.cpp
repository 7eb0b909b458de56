/*
 * Lets a real car stand, drive and crash in the physics world to test two helpers. EvacuateService
 * tells a stuck player how to drive back, then turns the car, and at last puts it on a road;
 * FrontalAlertService warns of police straight ahead. HelpTest supplies the ground and a car at
 * rest, and the tests then call Init on their service, which starts its clock. Most checks come in
 * pairs just before and just after a moment, so changed delays in the services show up here.
 */
#include <cmath>

#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "core/physics/LayerTable.h"
#include "core/settings/Settings.h"
#include "engine/assets/Assets.h"
#include "engine/input/InputQueue.h"
#include "engine/physics/PhysicsTest.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "ui/ride/help/EvacuateService.h"
#include "ui/ride/help/FrontalAlertService.h"
#include "vehicles/DrivenCar.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/map/MapPreset16.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

class HelpTest : public PhysicsTest {
protected:
    // The members are built before this body runs, so ground and car exist already. The second at
    // the end lets the car settle before a service watches it.
    HelpTest() {
        Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
        Physics::SetLayers(LayerTable());
        ground.Owner().SetTag("Ground");
        ground.Owner().SetLayer(20);
        car.Drive({0, 0});
        StepSeconds(1);
    }

    template <class T>
    static T& Make(const char* path) {
        return *Instantiate(*Assets::Load<SceneObject>(path))->Get<T>();
    }

    BoxCollider& ground = *MakeGround(400);
    const DrivenCar car;
    // Refers into car and so has to be declared after it.
    const Transform& place = car.model.GetTransform();
};

class StuckCarTest : public HelpTest {
protected:
    bool IsNoticeShown() const { return service.GetInChildren<Canvas>(true)->IsEnabled(); }
    float Yaw() const { return place.Rotation().EulerAngles().y; }

    // The map has one road cell, beside the car. The roadmap has to be there before the service
    // starts; tests that call service.Init alone do without it.
    void InitBesideRoad() {
        MapPreset16& layout = *Assets::Create<MapPreset16>("Layout");
        layout.Set({1, 0}, true);
        Roadmap::InitInstance(layout);
        service.Init(*car.vehicle);
    }

    EvacuateService& service = Make<EvacuateService>("Prefabs/Ride/Evacuation");
};

// The notice comes between 4.7 and 5.2 seconds after Init, and the turn between 9.7 and 10.4.
TEST_F(StuckCarTest, IsToldHowToDriveBackAndThenTurned) {
    service.Init(*car.vehicle);
    StepSeconds(4.7);
    EXPECT_FALSE(IsNoticeShown());
    StepSeconds(0.5);
    EXPECT_TRUE(IsNoticeShown());
    StepSeconds(4.5);
    // A car that has drifted slightly left may report 359.5 degrees; the remainder makes that
    // -0.5, which is near 0.
    EXPECT_NEAR(std::remainder(Yaw(), 360), 0, 1);
    StepSeconds(0.7);
    EXPECT_NEAR(Yaw(), 180, 1);
    EXPECT_NEAR(place.Position().z, -2, 0.1);

    car.Drive({1, 0});
    // Longer than the five seconds or so after which a standing car would be told.
    StepSeconds(7);
    EXPECT_FALSE(IsNoticeShown()) << "it drives";
    EXPECT_NEAR(Yaw(), 180, 1);
}

TEST_F(StuckCarTest, IsToldByKeysOrThumbsAsThePlayerDrives) {
    const auto shownAfter = [&](const auto& press) {
        // Init starts the clock afresh for both inputs: 3 + 2.2 = 5.2 seconds, just past the
        // moment of the notice. The press between them decides the wording and doesn't put the
        // notice off.
        service.Init(*car.vehicle);
        StepSeconds(3);
        press();
        StepSeconds(2.2);
        std::string texts;
        for (const Text* text : service.Owner().GetAllInChildren<Text>()) texts += text->GetText() + '|';
        return texts;
    };
    EXPECT_EQ(shownAfter([] { InputQueue::Tap({0, 0}, 1); }), "Hold|Hold|");
    EXPECT_EQ(shownAfter([] { InputQueue::TapKey(Key::Left); }), "Hold Down or S to drive back|");
}

TEST_F(StuckCarTest, IsToldNoLongerOnceItDrives) {
    service.Init(*car.vehicle);
    StepSeconds(5.2);
    car.Drive({-1, 0});
    StepSeconds(0.4);
    EXPECT_TRUE(IsNoticeShown()) << "a jolt isn't driving";
    StepSeconds(0.6);
    EXPECT_FALSE(IsNoticeShown());
    car.Drive({0, 0});
    // Four seconds are too short for a new notice, so one seen here would be the old one coming
    // back.
    StepSeconds(4);
    EXPECT_FALSE(IsNoticeShown()) << "it doesn't flicker";
}

TEST_F(StuckCarTest, NeedsNoHelpAsAWreck) {
    service.Init(*car.vehicle);
    StepSeconds(5.2);
    ASSERT_TRUE(IsNoticeShown());
    car.vehicle->Crash({});
    Step();
    EXPECT_FALSE(IsNoticeShown());
}

TEST_F(StuckCarTest, GetsOutFromBetweenWalls) {
    InitBesideRoad();
    // The box is 8 deep around 6.1, so its near side is at 2.1; with its counterpart behind, the
    // car has no room either way. It is turned at once when the notice would be due, and put on
    // the road within the next 5.5 seconds.
    const BoxCollider& ahead = *MakeBox("ahead", {0, 1.5f, 6.1f}, {12, 3, 8});
    const BoxCollider& behind = *MakeBox("behind", {0, 1.5f, -6.1f}, {12, 3, 8});
    StepSeconds(5.7);
    EXPECT_FALSE(IsNoticeShown()) << "it can't drive back";
    EXPECT_NEAR(Yaw(), 180, 30);
    StepSeconds(5.5);
    EXPECT_FALSE(ahead.GetBounds().Contains(place.Position()) || behind.GetBounds().Contains(place.Position()));
    EXPECT_GT(place.Position().x, 8) << "on the road it came by";
}

TEST_F(StuckCarTest, GetsOutWhereTurningDoesNotHelp) {
    InitBesideRoad();
    // The car stands in the open, so being turned comes first, and the road follows only between
    // 22 and 27 seconds.
    StepSeconds(22);
    EXPECT_LT(place.Position().x, 1);
    StepSeconds(5);
    EXPECT_GT(place.Position().x, 8) << "on the road it came by";
}

TEST_F(StuckCarTest, GetsOutOfAClosedYardInWhichItDashesAbout) {
    InitBesideRoad();
    // These two walls and the one at the back leave the side towards the road open. For 40 seconds
    // the car may dash about without being moved.
    for (const float side : {-1.f, 1.f}) MakeBox("house", {-6, 1.5f, side * 12}, {28, 3, 2});
    MakeBox("house", {-20, 1.5f, 0}, {2, 3, 26});
    car.Drive({1, -1});
    StepSeconds(40);
    EXPECT_LT(place.Position().x, 7) << "the way to the road is open";
    // Closes the yard. From here the service takes between 14 and 15.5 seconds to put the car out,
    // though it keeps moving.
    MakeBox("house", {6.5f, 1.5f, 0}, {2, 3, 26});
    StepSeconds(14);
    EXPECT_LT(place.Position().x, 7);
    StepSeconds(1.5);
    EXPECT_GT(place.Position().x, 8) << "on the road it came by";
}

TEST_F(StuckCarTest, IsTurnedAgainWhereNoRoadIsFree) {
    service.Init(*car.vehicle);
    MakeBox("ahead", {0, 1.5f, 6.1f}, {12, 3, 8});
    MakeBox("behind", {0, 1.5f, -6.1f}, {12, 3, 8});
    StepSeconds(5.7);
    ASSERT_NEAR(Yaw(), 180, 30);
    // Without a roadmap there is nowhere to put the car, so it is turned a second time, back to
    // about 0 degrees.
    StepSeconds(10.5);
    EXPECT_NEAR(std::remainder(Yaw(), 360), 0, 30);
}

TEST_F(StuckCarTest, IsNotPutOnARoadThatIsGone) {
    InitBesideRoad();
    // The ground shrinks to 20 by 30 around the car, and the road is left with nothing beneath it.
    // A car put there would fall, which the height at the end would show.
    ground.SetSize({20, 1, 30});
    MakeBox("ahead", {0, 1.5f, 6.1f}, {12, 3, 8});
    MakeBox("behind", {0, 1.5f, -6.1f}, {12, 3, 8});
    StepSeconds(13);
    EXPECT_GT(place.Position().y, -0.1f);
}

class FrontalAlertTest : public HelpTest {
protected:
    FrontalAlertTest() {
        // Police have to be registered as such; Drive with no input leaves the car standing but
        // running, which the warning requires.
        VehicleRegistry::TryRegisterVehicle(*police.vehicle, CarGroup::Cop);
        police.Drive({0, 0});
        service.Init(*car.vehicle);
    }

    /// Seen from the player's car, in degrees from where that heads.
    bool WarnsOfPoliceAt(float angle) {
        // Turns the car's heading about the vertical and goes 30 along it, so 0 is straight ahead
        // and 90 is beside the car. The steps let the service notice the new place.
        police.model.GetTransform().SetPosition(place.Position() +
                                                Quaternion::Euler(0, angle, 0) * place.Forward() * 30);
        Step(5);
        return service.IsAlert();
    }

    // Starts behind the player's car, where no warning is due.
    const DrivenCar police{{0, 0, -30}};
    FrontalAlertService& service = Make<FrontalAlertService>("Prefabs/Ride/FrontalAlert");
};

TEST_F(FrontalAlertTest, WarnsOfRunningPoliceStraightAhead) {
    // The limit lies between 1.5 and 2.5 degrees, which at a distance of 30 is about 0.8 to 1.3 to
    // the side.
    EXPECT_TRUE(WarnsOfPoliceAt(1.5f));
    EXPECT_FALSE(WarnsOfPoliceAt(2.5f));
    EXPECT_TRUE(WarnsOfPoliceAt(-1.5f));
    car.model.GetTransform().SetRotation(Quaternion::Euler(-5, 0, 0));
    EXPECT_TRUE(WarnsOfPoliceAt(0)) << "on a kerb, too";
    police.vehicle->TurnOff();
    EXPECT_FALSE(WarnsOfPoliceAt(0));
}

TEST_F(FrontalAlertTest, FollowsThePlayersChoice) {
    EXPECT_TRUE(WarnsOfPoliceAt(0));
    Settings::SetAllowCollisionAler(false);
    // No step in between: switching the setting off ends a warning that is already on.
    EXPECT_FALSE(service.IsAlert());
    EXPECT_FALSE(WarnsOfPoliceAt(0));
    service.Init(*car.vehicle);
    EXPECT_FALSE(WarnsOfPoliceAt(0)) << "a revived player doesn't have to choose again";
    Settings::SetAllowCollisionAler(true);
    EXPECT_TRUE(WarnsOfPoliceAt(0));
}

TEST_F(FrontalAlertTest, ReportsEachCrashOnce) {
    // Ahead, aside and ahead again makes two separate warnings in one ride; the report below has
    // to carry "default":2.
    WarnsOfPoliceAt(0);
    WarnsOfPoliceAt(90);
    WarnsOfPoliceAt(0);
    // A second Init, as after a revival, must neither lose that count nor make the crash be
    // reported twice.
    service.Init(*car.vehicle);
    car.vehicle->Crash({});
    EXPECT_FALSE(service.IsAlert());
    const std::string calls = Files::Read(Services::CallRecord::File()).value_or("");
    const std::size_t report = calls.find("Analytics.SendEvent\",\"name\":\"MODE_FRONTAL_ALERT");
    ASSERT_NE(report, std::string::npos);
    EXPECT_NE(calls.find("\"default\":2,\"punish\":0", report), std::string::npos) << calls;
    EXPECT_EQ(calls.find("Analytics.SendEvent\",\"name\":\"MODE_FRONTAL_ALERT", report + 1), std::string::npos);
    // Switching the setting off and on again must not start the watch anew for a wrecked car.
    Settings::SetAllowCollisionAler(false);
    Settings::SetAllowCollisionAler(true);
    EXPECT_FALSE(WarnsOfPoliceAt(0)) << "it is a wreck";
}

}  // namespace
}  // namespace Vrumble
