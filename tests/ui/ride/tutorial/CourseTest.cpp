/*
 * Plays the tutorial course from the first lesson to the upgrade in the garage, partly by a
 * simulated Newcomer and partly by placing the car where a test needs it. StartGame imitates a
 * fresh start of the program from what was saved; PlayUntil then lets the newcomer act frame by
 * frame until a condition holds. DriveThrough passes a named place of the scene to trigger what
 * waits there. Progress is checked through the saved tutorial step, the garage and the purse, and
 * collected console errors are checked at the very end.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <cstddef>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "GameTest.h"
#include "Newcomer.h"
#include "SetFields.h"
#include "Sight.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbGroup.h"
#include "app/start/Wiring.h"
#include "core/commands/GlobalCommands.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/events/Disposable.h"
#include "engine/graphics/Shape.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Random.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "ride/police/CopsSpawner.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/ride/help/EvacuateService.h"
#include "ui/ride/tutorial/TutorialController.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/props/Interactable.h"

namespace Vrumble {
namespace {

/// The tutorial's own scene and the menu behind it, for a new player. Errors in the console fail the test.
class CourseTest : public GameTest {
protected:
    using TStep = Tutorial::Step;

    CourseTest() {
        // A fixed seed, so that what is drawn from the shared generator repeats from run to run.
        Random::Shared() = Random(1);
        Physics::SetLayers(LayerTable());
        Wiring::Connect();
        ABSeparator::SetGroup(ABTestNames::ab_005_tutorial, AbGroup(1, true));
        listening.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type != LogType::Log && message.type != LogType::Warning)
                errors.push_back(message.text + message.trace);
        }));
        // The wish is just noted. PlayUntil loads the menu before its next frame, and so not from
        // inside the scene that asks for it.
        GlobalCommands::LoadHomeLevel().SetExecutor([this] { wantsHome = true; });
    }
    ~CourseTest() override {
        // Closing comes before the check, so errors raised by the closing scenes count, too.
        Scenes::CloseAll();
        EXPECT_THAT(errors, testing::IsEmpty());
    }

    /// As the program begins, without its loading screen. What wasn't saved before is lost.
    void StartGame() {
        Scenes::CloseAll();
        InputQueue::ReleaseAll();
        // Takes up the saved step again before the choice between menu and course is made.
        Tutorial::InitActualStep();
        Scenes::Load((Tutorial::Flags::SkipMenu() ? Literals::SCENE::TUTORIAL : Literals::SCENE::MENU).index);
        // Forgets what the last newcomer was doing, its onPress included; a test that wants to
        // listen has to set that after StartGame.
        newcomer = {};
        Step(5);
    }
    /// False when that takes longer than so many seconds.
    bool PlayUntil(const std::function<bool()>& isThere, double seconds = 150) {
        // Counts frames, 60 to the second, so 20 seconds are 1200 frames, also while the game's
        // time stands still. The condition is asked first: if it holds already, no frame is
        // played.
        for (int frame = 0; frame < seconds * 60; ++frame) {
            if (isThere()) return true;
            if (std::exchange(wantsHome, false)) Scenes::Load(Literals::SCENE::MENU.index);
            newcomer.Act();
            Step();
        }
        return false;
    }
    static TutorialController& Course() { return *Scenes::FindFirst<TutorialController>(); }
    static VehicleController& Car() { return *VehicleRegistry::CurrentPlayer(); }
    static Transform& Place(const std::string& name) {
        for (Transform* place : Scenes::FindAll<Transform>())
            if (place->Name() == name) return *place;
        // Gives the missing name, so that something renamed in the scene is easily found.
        throw ArgumentError("the course has no " + name);
    }
    /// Puts the car so many metres before something, and drives on until it is that far behind it.
    void DriveThrough(const std::string& name, float before = 6, float behind = 2) {
        const Transform& place = Place(name);
        // Facing the way the place points and moving at 12, the car passes through it instead of
        // appearing behind it, so triggers there are met. The newcomer drives the rest.
        Car().GetTransform().SetPositionAndRotation(place.Position() - place.Forward() * before, place.Rotation());
        Car().GetBody()->SetVelocity(place.Forward() * 12);
        // The local z is the distance behind the place along its own direction. A failed ASSERT
        // leaves this method, not the calling test.
        ASSERT_TRUE(PlayUntil([&] { return place.ToLocal(Car().GetTransform().Position()).z > behind; }, 20)) << name;
    }
    // Exact sums, so a reward paid twice fails as surely as one that was lost.
    static void ExpectRewardAndUpgradeOnce() {
        EXPECT_EQ(Tutorial::CurrentStep(), TStep::End);
        EXPECT_EQ(Garage::GetCurrentLevel("Juggernaut"), 2);
        EXPECT_EQ(Garage::GetCarInfo("Juggernaut")->blueprints, 100);
        EXPECT_EQ(Money::Get(WealthType::Money::Gold), 25);
        EXPECT_EQ(Money::CurrentBucks(), 250);
    }

    Newcomer newcomer;
    bool wantsHome = false;
    std::vector<std::string> errors;
    // Declared last and so destroyed first, while the errors its callback writes to still exist.
    DisposableSet listening;
};

TEST_F(CourseTest, SceneCompletesStepsByName) {
    // Put adds, so it is given the difference that brings the purse to exactly 4 gold and 500
    // bucks. The start then lifts the gold to 15 and leaves the bucks alone.
    Money::Put(WealthType::Money::Gold, 4 - Money::Get(WealthType::Money::Gold));
    Money::Put(WealthType::Money::Bucks, 500 - Money::CurrentBucks());
    StartGame();
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), 15);
    EXPECT_EQ(Money::CurrentBucks(), 500);
    EXPECT_EQ(Tutorial::CurrentStep(), TStep::Handling);

    // An unknown name throws and leaves the step as it was; a known one may jump ahead, here from
    // Handling past the bombs to Upgrade.
    EXPECT_THROW(Course().OnStepCompleted("gun"), ArgumentError);
    EXPECT_EQ(Tutorial::CurrentStep(), TStep::Handling);
    Course().OnStepCompleted("guns");
    EXPECT_EQ(Tutorial::CurrentStep(), TStep::Upgrade);
}

TEST_F(CourseTest, LessonPausesUntilItIsRead) {
    StartGame();
    EXPECT_EQ(Time::Scale(), 0);
    // Await plays frames until the text can be pressed; without it, value() throws and the test
    // fails.
    InputQueue::Tap(Sight::Await("Got it", [this] { Step(); }).value());
    StepSeconds(1);
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_GT(Car().GetSpeedCoeff(), 0.1f);
}

TEST_F(CourseTest, PausesForAnotherWindowAndForTheBackKey) {
    StartGame();
    Application::FocusChanged().Raise(false);
    EXPECT_FALSE(Sight::Reach("Resume")) << "the lesson has stopped the time already";
    InputQueue::Tap(Sight::Await("Got it", [this] { Step(); }).value());
    StepSeconds(1);

    const auto pressBack = [this] {
        InputQueue::TapKey(Key::Escape);
        Step(2);
    };
    Car().Crash(DamageSource());
    // Losing the window while the next car is due pauses the ride, and getting it back doesn't end
    // that. The three seconds are longer than a new car normally takes, so the wait has to stand
    // still, too.
    Application::FocusChanged().Raise(false);
    Application::FocusChanged().Raise(true);
    StepSeconds(3);
    EXPECT_FALSE(CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer())) << "the next car waits, too";
    // The back key closes the pause here; pressed during the drive further down, it opens one.
    pressBack();
    StepSeconds(3);
    EXPECT_GT(Car().GetSpeedCoeff(), 0.1f);

    pressBack();
    EXPECT_EQ(Time::Scale(), 0);
    InputQueue::Tap(Sight::Await("Resume", [this] { Step(); }).value());
    StepSeconds(0.5);
    EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(CourseTest, PoliceShareTheirTargetsInTurnAndManageWithoutAny) {
    StartGame();
    std::vector<std::string> names;
    // One more than there are targets, to see the turn begin again.
    for (int i = 0; i < 4; ++i) names.push_back(Course().NextTarget()->Name());
    EXPECT_THAT(names, testing::ElementsAre("Left", "Tail", "Right", "Left"));

    PlainJson::DesignerRules asDesigner;
    asDesigner.read = [](const JsonValue&, const TypeInfo&, void*) { return false; };
    // Writes an empty list over the targets of the running course, as if the scene had been saved
    // without any.
    PlainJson::ReadValue(ParseJson(R"({"targets": []})"), Course().GetType(), &Course(), &asDesigner);
    DriveThrough("Yard police start");
    EXPECT_EQ(Course().NextTarget(), nullptr);
    // Gives the police time to act without a target; an error they write in this second fails the
    // test.
    StepSeconds(1);
}

TEST_F(CourseTest, CrashBringsANewCarAtTheCheckpointAndTheLessonIsWholeAgain) {
    StartGame();
    DriveThrough("Second checkpoint");
    const auto barrels = [] { return Place("Barrels").Owner().GetAllInChildren<Interactable>().size(); };
    // Counted while the lesson is untouched. The newcomer then has to use up at least two, so that
    // there is something to bring back.
    const std::size_t all = barrels();
    ASSERT_TRUE(PlayUntil([&] { return barrels() + 2 <= all; }, 20));

    // A handle, since the wreck is removed during the test and the last line checks that it has
    // become empty.
    const Handle<VehicleController> wreck = &Car();
    wreck->Crash(DamageSource());
    InputQueue::ReleaseAll();
    // No new car at 2.45 seconds, but one at 2.65.
    StepSeconds(2.45);
    EXPECT_FALSE(CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer()));
    StepSeconds(0.2);
    ASSERT_TRUE(CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer()));
    EXPECT_LT(Distance(Car().GetTransform().Position(), Place("Second checkpoint").Position()), 1);
    EXPECT_LT(Angle(Car().GetTransform().Rotation(), Place("Second checkpoint").Rotation()), 5);
    // The points the police aim at have to move over to the new car.
    EXPECT_TRUE(Place("Targets").IsChildOf(Car().GetTransform()));

    EXPECT_EQ(barrels(), all);
    // The lesson starts over with its three police cars waiting, their engines off.
    const auto police = Place("Yard police").Get<CopsSpawner>()->LiveCops();
    EXPECT_EQ(police.size(), 3u);
    for (const VehicleController* cop : police) EXPECT_FALSE(cop->GetEngine().IsRunning());
    StepSeconds(2.5);
    EXPECT_FALSE(wreck);
}

TEST_F(CourseTest, StuckNewcomerIsToldHowToDriveBackBeforeTheCarIsTurned) {
    StartGame();
    DriveThrough("First checkpoint");
    InputQueue::ReleaseAll();
    const Canvas& notice = *Place("Stuck").Get<EvacuateService>()->GetInChildren<Canvas>(true);
    // Puts the car crosswise to the course, and with the keys released nobody drives it out.
    Car().GetTransform().SetPositionAndRotation({5, 0, 50}, Quaternion::Euler(0, 90, 0));
    // Looks every tenth of a second for at most 7 seconds and stops as soon as the notice is
    // there, before the car is turned. The angle below then shows that it still stands about as it
    // was put.
    for (int i = 0; i < 70 && !notice.IsEnabled(); ++i) StepSeconds(0.1);
    EXPECT_TRUE(notice.IsEnabled());
    EXPECT_LT(Angle(Car().GetTransform().Rotation(), Quaternion::Euler(0, 90, 0)), 60);
}

TEST_F(CourseTest, CheckpointsOnTheWaySaveWhatIsBehind) {
    StartGame();
    // In the order of the course. Each crash has to bring the car back to the checkpoint just
    // passed and not to an earlier one.
    for (const char* checkpoint : {"Before the cones", "Before the street", "Before more crates"}) {
        DriveThrough(checkpoint);
        Car().Crash(DamageSource());
        InputQueue::ReleaseAll();
        // Just past the moment at which a new car comes.
        StepSeconds(2.6);
        EXPECT_LT(Distance(Car().GetTransform().Position(), Place(checkpoint).Position()), 2) << checkpoint;
    }
    for (const char* patrol : {"Patrol 3", "Patrol 4"})
        EXPECT_EQ(Place(patrol).Get<CopsSpawner>()->LiveCops().size(), 1u) << patrol;
}

TEST_F(CourseTest, PoliceFollowIntoTheYardAndBlowUpThere) {
    StartGame();
    DriveThrough("Second checkpoint");
    const CopsSpawner& police = *Place("Yard police").Get<CopsSpawner>();
    const Handle<VehicleController> car = &Car();
    ASSERT_TRUE(PlayUntil([&] { return police.LiveCops().size() == 3; }, 2));
    int seenBlasts = 0;
    // Counts just the blasts the player can see. The loop variable is captured by value, as it is
    // gone when the callback runs.
    for (VehicleController* cop : police.LiveCops())
        listening.Add(
            cop->Crashed().Subscribe([&, cop](const DamageSource&) { seenBlasts += CarExtensions::IsSeen(*cop); }));
    ASSERT_TRUE(PlayUntil(
        [&, end = Place("Bombs end").Position()] { return Distance(car->GetTransform().Position(), end) < 12; }, 30));
    EXPECT_GE(seenBlasts, 2);
    // The callbacks refer to the local seenBlasts and have to go before this body returns.
    listening.Clear();
    EXPECT_TRUE(CarExtensions::IsInGame(car));
}

TEST_F(CourseTest, CrateGivesAGunThatWrecksThePatrols) {
    StartGame();
    DriveThrough("Third checkpoint");
    // The button must not be there before the crate is taken; the newcomer then has ten seconds to
    // drive into it.
    EXPECT_FALSE(Sight::Reach("Weapon"));
    ASSERT_TRUE(PlayUntil([] { return Sight::Reach("Weapon").has_value(); }, 10));
    const auto patrols = [] {
        std::size_t count = 0;
        for (const CopsSpawner* spawner : Place("Third lesson").Owner().GetAllInChildren<CopsSpawner>())
            count += spawner->LiveCops().size();
        return count;
    };
    EXPECT_EQ(patrols(), 4u);
    // Kept from before the drive: the distance is that of this very car, so a replacement after a
    // crash wouldn't count.
    const Handle<VehicleController> car = &Car();
    ASSERT_TRUE(PlayUntil(
        [&, end = Place("Finish").Position()] { return Distance(car->GetTransform().Position(), end) < 12; }, 60));
    EXPECT_LE(patrols(), 1u);
}

TEST_F(CourseTest, GameGoesOnWhereverItIsClosed) {
    StartGame();
    // Each place is passed and the game started anew; the step is the one that has to be found
    // saved. The first checkpoint lies within the first lesson and so completes nothing.
    for (const auto& [place, step] :
         {std::pair("First checkpoint", TStep::Handling), {"Cones end", TStep::Bombs}, {"Bombs end", TStep::Guns}}) {
        DriveThrough(place);
        StartGame();
        EXPECT_EQ(Tutorial::CurrentStep(), step);
    }
    DriveThrough("Finish");
    // Too soon for the reward to be given, so the restart leads back to the last lesson.
    StepSeconds(0.8);
    StartGame();
    EXPECT_EQ(Tutorial::CurrentStep(), TStep::Guns) << "the reward is still to come";

    DriveThrough("Finish");
    ASSERT_TRUE(PlayUntil([] { return RewardShower::IsBusy(); }, 3));
    // Read from the saved wealth: the reward is kept as soon as it is on show, before the player
    // has confirmed it.
    EXPECT_EQ(Wealth::Load()->GetGarage().Cars().at("Juggernaut").blueprints, 100);
    // One message further each time.
    for (int messages = 1; !Tutorial::Completed(); ++messages) {
        ASSERT_LT(messages, 6);
        StartGame();
        int pressed = 0;
        // Set after StartGame, which replaces the newcomer.
        newcomer.onPress = [&](const std::string&) { ++pressed; };
        ASSERT_TRUE(PlayUntil([&] { return pressed == messages || Tutorial::Completed(); }, 10));
        Step(2);
    }
    ExpectRewardAndUpgradeOnce();
}

TEST_F(CourseTest, MessagesTakeEveryOtherPressAndTheBackKey) {
    Tutorial::InitActualStep();
    // Completes the last lesson and hands over the blueprints directly, so that the messages come
    // without a drive.
    Tutorial::CompleteStep(TStep::Guns, true);
    Garage::SetBlueprints("Juggernaut", 100);
    Money::RegisterBox(*WealthType::AllBoxes().front());
    StartGame();
    for (const char* asked : {"Hole", "Anywhere", "Hole", "Anywhere", "Hole"}) {
        // The back key must not close a message: the button asked for still has to be there after
        // it.
        InputQueue::TapKey(Key::Escape);
        StepSeconds(1.1);
        // Goes through the whole scene: the one asked for can be reached and no other, so nothing
        // beside the message takes a press.
        for (const Button* button : Scenes::FindAll<Button>())
            EXPECT_EQ(Sight::CanReach(*button), button->Name() == asked) << button->Name() << " beside " << asked;
        const Vector2 place = Sight::Reach(asked).value();
        // The last message is looked at but not pressed.
        if (Tutorial::CurrentStep() == TStep::Play) break;
        InputQueue::Tap(place);
        Step(3);
    }
    EXPECT_EQ(Tutorial::CurrentStep(), TStep::Play);
}

using LongCourseTest = CourseTest;

TEST_F(LongCourseTest, NewcomerGetsThroughWithACrashInEveryLesson) {
    StartGame();
    for (const char* place : {"Cones end", "Bombs end", "Second patrols start"}) {
        // Stops 30 before the gate, inside the lesson. Whether the car is in the game is asked
        // first, as between a crash and the next car there is no place to measure.
        ASSERT_TRUE(PlayUntil([gate = Place(place).Position()] {
            const VehicleController* car = VehicleRegistry::CurrentPlayer();
            return CarExtensions::IsInGame(car) && Distance(car->GetTransform().Position(), gate) < 30;
        })) << place;
        Car().Crash(DamageSource());
    }
    ASSERT_TRUE(PlayUntil(Tutorial::Completed));
    ExpectRewardAndUpgradeOnce();
}

// Plays 100 rides of 30 seconds with random touches, taps and back keys. The generator is seeded
// with the number of the run, which the trace reports, so a failing run can be repeated.
TEST_F(LongCourseTest, RandomInputNeverLeavesTheFenceOrStaysPaused) {
    const char* const starts[] = {"First checkpoint", "Second checkpoint", "Third checkpoint"};
    int looks = 0;
    for (int run = 0; run < 100; ++run) {
        SCOPED_TRACE(run);
        StartGame();
        // Positions are copied, so they don't depend on the arrows staying in the scene.
        std::vector<Vector3> arrows;
        for (const Shape* shape : Scenes::FindAll<Shape>())
            if (shape->Name() == "Arrows") arrows.push_back(shape->GetTransform().Position());
        DriveThrough(starts[run % 3]);

        Random chance(run);
        for (int frame = 0, paused = 0; frame < 30 * 60; ++frame) {
            // One frame in twelve, about five times a second, puts a thumb down at its side of the
            // screen or lifts it. Lifting is likelier, 3 to 2, so the car isn't held back or
            // steered without end.
            if (const int thumb = 1 + chance.Below(2); chance.Below(12) == 0)
                chance.Below(5) < 2 ? InputQueue::BeginTouch(thumb, {thumb == 1 ? 200.f : 1080.f, 500})
                                    : InputQueue::EndTouch(thumb);
            if (chance.Below(300) == 0) InputQueue::TapKey(Key::Escape);
            if (chance.Below(10) == 0) InputQueue::Tap({float(chance.Below(1280)), float(chance.Below(240))}, 3);
            Step();
            // Counts frames in a row without time passing. Every tenth, a reachable button sets
            // the count back to 1; 90 frames, or 1.5 seconds, without one mean that the player is
            // trapped.
            paused = Time::Scale() == 0 ? paused + 1 : 0;
            // Escape may put a new window over the last one at any time.
            if (paused % 10 == 9 && (Sight::Reach("Got it") || Sight::Reach("Resume"))) paused = 1;
            ASSERT_LT(paused, 90) << "no way out of the pause";

            const VehicleController* car = VehicleRegistry::CurrentPlayer();
            // Looks twice a second and leaves out pauses and the wait for a new car.
            if (!CarExtensions::IsInGame(car) || frame % 30 != 0 || paused > 0) continue;
            ++looks;
            // From inside the fence, the nearest arrow is always in sight.
            const Vector3 place = car->GetTransform().Position();
            const Vector3 way =
                std::ranges::min(arrows, {}, [&](Vector3 arrow) { return Distance(arrow, place); }) - place;
            // Runs level, 12 above the car, from there towards the nearest arrow. A fence met
            // first means that the car and the arrow are on different sides of it.
            const auto hit = Physics::CastRay(place + Vector3::Up() * 12, way.Normalized(), way.Length(), AllLayers,
                                              Triggers::Ignored);
            ASSERT_TRUE(place.y > -1 && way.Length() < 20 && !(hit && hit->collider->Name() == "Fence"))
                << place.x << ", " << place.y << ", " << place.z;
        }
    }
    // 100 runs with 60 possible looks each make 6000, so more than half have to find the car on
    // its way.
    EXPECT_GT(looks, 3000) << "most of the time is spent driving";
}

}  // namespace

}  // namespace Vrumble
