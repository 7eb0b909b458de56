/*
 * Rides through story missions: quests open a finish, reaching it pays the reward and moves on to
 * the next mission, while a countdown or an ambush gets in the way. The current mission is shared
 * state that outlives a ride, so quest progress carries over from one `Go` to the next. A starting
 * mission or saved progress must therefore be stored before anything asks for the current one.
 * When the story is over, or a level lacks its mission or location, the ride falls back to
 * Survival, and the tests check that nothing saved is lost by it.
 */
#include "ride/modes/Story.h"

#include <ostream>

#include "SetFields.h"
#include "core/app/PlatformConditioned.h"
#include "engine/platform/Console.h"
#include "engine/ui/SpriteImage.h"
#include "ride/GamemodeSettings.h"
#include "ride/StoryModeSettings.h"
#include "ride/modes/ModeRideTest.h"
#include "ride/modes/story/LocationTimer.h"
#include "ride/police/CopsSpawner.h"
#include "scoring/missions/MissionCompleter.h"
#include "scoring/missions/MissionSettings.h"
#include "world/locations/Location.h"

namespace Vrumble {
namespace {

class StoryTest : public ModeRideTest {
protected:
    // Runs after the base constructor and before the test body, so the story is open before a test
    // first asks for the mission.
    StoryTest() { AllowStory(); }

    static Mission& Current() { return MissionController::CurrentMission(); }
    // The amount is cast to an unsigned number, so a negative one would turn into a huge count.
    static void Count(const std::string& type, int amount) {
        Score::Achieve(*ScoreType::FromNameSupportsLegacy(type), std::uint32_t(amount));
    }
    // 50 of each has to cover whatever the quests ask for; a quest that needs more would keep the
    // finish closed.
    static void DoTheQuests() {
        for (const auto& quest : Current().Quests) Count(quest.TypeName(), 50);
    }
    static Vector3 FinishPlace() { return Scenes::FindFirst<MissionCompleter>()->TargetPoint(); }
    void Wreck() { Car().Crash(DamageSource::FromName("test")); }
};

TEST_F(StoryTest, FinishOpensWithTheQuestsAndOnlyItEndsTheMission) {
    Go();
    Park();
    EXPECT_EQ(Location::Current()->Name(), "Car Park");
    EXPECT_EQ(Shown("Time"), "hidden");
    const Vector3 start = Car().GetTransform().Position();
    // Passes through the finish before the quests are done: that must neither end the ride nor
    // show a pointer.
    for (const Vector3 stop : {FinishPlace(), start}) MoveCarTo(stop);
    EXPECT_THAT(PointedPlaces(), testing::IsEmpty());
    DoTheQuests();
    Step(2);
    EXPECT_THAT(PointedPlaces(), testing::ElementsAre(FinishPlace()));
    // Beyond the finish the arrow points down the screen.
    MoveCarTo(FinishPlace() + Vector3(0, 0, 20));
    StepSeconds(1);
    EXPECT_LT(Scenes::FindFirst<Pointer>()->Arrow()->GetTransform().Up().y, -0.5f);

    // The first crash is followed by a revival within the 2 s, so the second hits a new car and
    // brings the results.
    for (int crash = 0; crash < 2; ++crash) {
        Wreck();
        StepSeconds(2);
    }
    ASSERT_EQ(results, 1);
    EXPECT_FALSE(Wealth::Total().IsMissionRewardGained(0));

    // Sets `results` back to 0 through `Load`, but the quests stay done: the finish is pointed at
    // without counting anything again.
    Go();
    EXPECT_THAT(PointedPlaces(), testing::ElementsAre(FinishPlace()));
    MoveCarTo(FinishPlace());
    StepSeconds(1);
    EXPECT_EQ(results, 1);
    EXPECT_TRUE(Wealth::Total().IsMissionRewardGained(0));
    EXPECT_EQ(Current().Number(), 1);
    EXPECT_EQ(Shown("Crashed"), "hidden");
    EXPECT_EQ(Location::Current()->Name(), "Car Park") << "until the ride is left";
}

TEST_F(StoryTest, CountdownRestsInACrashAndWrecksTheCarWhenItRunsOut) {
    StartAtMission(2);
    Load();
    LocationTimer& timer = *Scenes::FindFirst<LocationTimer>();
    // Set between `Load` and Go, when the timer already exists but the ride hasn't started.
    SetFields(timer, R"({ "_value": 3 })");
    ride->OnGoClicked();
    Step();
    EXPECT_EQ(Shown("Time"), "3.0");
    EXPECT_THAT(PointedPlaces(), testing::ElementsAre(timer.TargetTriggerPosition()));
    EXPECT_GT(timer.TargetTriggerPosition().z, 400);
    StepSeconds(1);
    Wreck();
    StepSeconds(0.55);  // revived after 0.5
    // The revived car is a new one and needs parking itself. Of the 3 s, about 1.07 are used by
    // now; 1.8 more make 2.87, and the last 0.3 pass the limit. The armour from `Park` doesn't
    // save the car then.
    Park();
    StepSeconds(1.8);
    EXPECT_FALSE(Car().IsDestroyed());
    StepSeconds(0.3);
    EXPECT_TRUE(Car().IsDestroyed());
}

TEST_F(StoryTest, RevivalAfterTheTimeIsUpBringsAWholeCountdownWhichTheLineStops) {
    StartAtMission(3);
    Load();
    LocationTimer& timer = *Scenes::FindFirst<LocationTimer>();
    SetFields(timer, R"({ "_value": 2 })");
    std::vector<bool> ends;
    listening.Add(timer.TimerEnded().Subscribe([&](bool success) { ends.push_back(success); }));
    ride->OnGoClicked();
    // The time is up after 2 s and the car is back 0.5 s later, so by now the display shows the
    // full 2.0 again.
    StepSeconds(2.6);
    EXPECT_EQ(Shown("Time"), "2.0");
    Park();
    MoveCarTo(timer.TargetTriggerPosition());
    // Longer than the whole countdown, so one that was still running would add another `false` to
    // `ends`.
    StepSeconds(3);
    EXPECT_THAT(ends, testing::ElementsAre(false, true));
    EXPECT_FALSE(Car().IsDestroyed());
    EXPECT_EQ(Shown("Time"), "hidden");
    EXPECT_THAT(PointedPlaces(), testing::IsEmpty());
}

TEST_F(StoryTest, EachAreaHoldsTwiceWhatItsQuestsAskFor) {
    PlatformConditioned::OnDevObjAppears();
    for (int level = 0; level < StoryModeSettings::Current().LevelsCount(); ++level) {
        MissionController::DevOnlyAssign(level);
        Load();
        ASSERT_EQ(Location::Current(), StoryModeSettings::Current().GetLocationAt(level));
        // Cop cars are counted by the kinds in their group, everything else by the props in the
        // scene. A type that no prop has reads as 0, so its quest fails the check: one that asks
        // for 7 needs 14.
        std::map<std::string, int> held{{"kill.cop_car", int(VehicleRegistry::GetGroup(CarGroup::Cop).size())}};
        for (const Interactable* prop : Scenes::FindAll<Interactable>()) ++held[prop->ScoreEventType()];
        for (const auto& quest : MissionSettings::Current().storyMissions[std::size_t(level)].quests)
            EXPECT_GE(held[quest.TypeName()], 2 * quest.GetRequiredValue()) << level << ": " << quest.TypeName();
    }
}

TEST_F(StoryTest, RideInWhichTheLessonEndsStaysWhatItIsAndCountsForTheStory) {
    Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::Offer));
    Go();
    Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
    EXPECT_EQ(GamemodeSettings::CurrentModeName(), "Survival");
    EXPECT_EQ(Location::Current()->Name(), "Downtown");
    // Counted while Survival is ridden, yet the story's first quest must show these 7 after the
    // next load.
    Count("vrumble.lamppost", 7);
    Load();
    EXPECT_EQ(GamemodeSettings::CurrentModeName(), "Story");
    EXPECT_EQ(Current().Quests[0].CurrentScore(), 7);
}

TEST_F(StoryTest, MissionLoadedBeforeTheGroupIsKnownBecomesTheStorys) {
    // Takes back the group that the fixture has set, before `Current()` loads a mission for the
    // first time.
    ABSeparator::SetGroup(ABTestNames::ab_008_custom_missions, AbGroup(0, true));
    ASSERT_TRUE(Current().AllowAutoCompletion());
    EXPECT_FALSE(Story::IsAvailable());
    EXPECT_THROW(StoryModeSettings::Current().GetLocationAt(0), InvalidOperationError);
    AllowStory();
    Load();
    EXPECT_TRUE(Story::IsAvailable());
    EXPECT_FALSE(Current().AllowAutoCompletion());
    const StoryModeSettings& story = StoryModeSettings::Current();
    // A level past the end gets the last location.
    EXPECT_EQ(story.GetLocationAt(99), story.GetLocationAt(story.LevelsCount() - 1));
}

struct BrokenStory {
    const char* location;
    std::size_t missions;

    // GoogleTest finds this by argument-dependent lookup and prints the location as the parameter.
    friend void PrintTo(const BrokenStory& story, std::ostream* out) { *out << story.location; }
};
class BrokenStoryTest : public StoryTest, public testing::WithParamInterface<BrokenStory> {};
// The first case has two locations but a single mission, the second enough missions but no such
// location. The names come from the index, so a third case needs its own: GoogleTest refuses
// duplicates.
INSTANTIATE_TEST_SUITE_P(, BrokenStoryTest,
                         testing::Values(BrokenStory{"Locations/Story/Gnome Park", 1},
                                         BrokenStory{"Locations/Story/Atlantis", 4}),
                         [](const auto& info) { return info.index == 0 ? "NoMission" : "NoLocation"; });

TEST_P(BrokenStoryTest, LevelIsReportedAndRiddenAsSurvivalWithoutLoss) {
    SetFields(StoryModeSettings::Current(),
              std::string(R"({ "locations": ["Locations/Story/Car Park", ")") + GetParam().location + "\"] }");
    MissionSettings::Current().storyMissions.resize(GetParam().missions);
    // Starts at level 1, the broken one of the two, with progress that the Survival mission must
    // not wipe out when it is saved.
    MissionUserData saved(SplitedInt32(1));
    saved.progress["vrumble.gnome"] = 9;
    MissionUserData::Save(saved);
    std::vector<std::string> errors;
    listening.Add(Console::Written().Subscribe([&](const Console::Message& message) {
        if (message.type == LogType::Error) errors.push_back(message.text);
    }));

    Go();
    MissionController::SaveCurrentData();
    // Also drops the fixture's own subscription, so `results` no longer counts from here on.
    listening.Clear();
    EXPECT_THAT(errors, testing::ElementsAre(testing::HasSubstr(GetParam().location)));
    EXPECT_EQ(GamemodeSettings::CurrentModeName(), "Survival");
    EXPECT_EQ(Current().Name(), MissionSettings::Current().missions[1].name);
    EXPECT_EQ(MissionUserData::Load().GetProgress("vrumble.gnome"), 9);
}

TEST_F(StoryTest, AmbushSpringsScoresAndComesBackOutOfSight) {
    StartAtMission(1);
    Go();
    Park();
    const Vector3 start = Car().GetTransform().Position();
    CopsSpawner& ambush = *Scenes::FindFirst<CopsSpawner>();
    const auto running = [&] {
        return std::ranges::count_if(ambush.LiveCops(), [](auto* car) { return car->GetEngine().IsRunning(); });
    };
    ambush.DestroyAll();
    ASSERT_EQ(ambush.LiveCops().size(), 2u) << "parked ones stay";
    EXPECT_EQ(running(), 0);

    // Near the ambush both engines start, and from then on `DestroyAll` destroys the cops and
    // scores them, which it didn't do while they were parked.
    MoveCarTo(ambush.GetTransform().ToWorld({0, 0, 8}));
    Step(15);
    EXPECT_EQ(running(), 2);
    ambush.DestroyAll();
    EXPECT_EQ(Score::GetCurrent(ScoreType::DestroyCopCars), 2);
    Step(5);
    EXPECT_THAT(ambush.LiveCops(), testing::IsEmpty());

    // Back at the start, five frames are enough for two new parked cops to stand there.
    MoveCarTo(start);
    EXPECT_EQ(ambush.LiveCops().size(), 2u);
    EXPECT_EQ(running(), 0);
}

TEST_F(StoryTest, SpawnerDealsKindsToPositions) {
    auto& spawner = *SceneObject::Create("Spawner")->Add<CopsSpawner>();
    // One row for each `spawnCycleType`, one column for each of five positions, with two kinds to
    // deal. In row 2 the kinds alternate, so position 3 gets 3 % 2 = 1; row 1 stays at the last
    // kind once it is reached.
    const std::vector<int> byMode[] = {
        {0, 1, 0, 0, 0}, {0, 1, 1, 1, 1}, {0, 1, 0, 1, 0}, {0, 1, 1, 1, 0}, {1, 1, 1, 1, 1}};
    for (int mode = 0; mode < 5; ++mode) {
        SetFields(spawner, R"({ "spawnCycleType": )" + std::to_string(mode) + "}");
        std::vector<int> kinds;
        for (int position = 0; position < 5; ++position) kinds.push_back(spawner.GetCycledIndex(position, 2, 5));
        EXPECT_EQ(kinds, byMode[mode]) << mode;
        EXPECT_EQ(spawner.GetCycledIndex(4, 5, 5), 4) << mode;
    }

    // With its list of cars emptied, a launch has nothing to choose from and must leave the ambush
    // without cops.
    auto& empty = *Instantiate(*Assets::Load<SceneObject>("Prefabs/Story/Parts/Ambush"))->Get<CopsSpawner>();
    PlainJson::DesignerRules rules;
    rules.read = [](const JsonValue&, const TypeInfo&, void*) { return false; };
    PlainJson::ReadValue({{"copCarAssets", JsonValue::array()}}, empty.GetType(), empty.GetType().fromObject(&empty),
                         &rules);
    empty.LaunchCops();
    Step(3);
    EXPECT_THAT(empty.LiveCops(), testing::IsEmpty());
}

using LongStoryTest = StoryTest;

TEST_F(LongStoryTest, WhoFollowsTheDisplayFinishesEachRideAndThenSurvives) {
    std::vector<int> paid;
    listening.Add(
        MissionController::RewardGained().Subscribe([&](Mission& mission) { paid.push_back(mission.Number()); }));
    const int levels = StoryModeSettings::Current().LevelsCount();
    for (int level = 0; level < levels; ++level) {
        // A finished mission moves the number on, which skips the second attempt. If both fail,
        // the assertion below ends the test, as later levels can't be reached.
        for (int attempt = 0; attempt < 2 && Current().Number() == level; ++attempt) {
            Go();
            Follow(200);
            std::printf("%s: %.0f s, %.0f %% of the car, %lld points\n", Location::Current()->Name().c_str(),
                        GameMode::TimeSinceStart(), Car().Hull().RelativeIntegrity() * 100,
                        static_cast<long long>(Score::CurrentGame().VrumblePoints()));
        }
        ASSERT_TRUE(Wealth::Total().IsMissionRewardGained(level)) << level;
    }
    // `paid` is complete here; the load that follows is only to show that Survival comes after the
    // last level.
    listening.Clear();
    EXPECT_THAT(paid, testing::SizeIs(levels));
    Load();
    EXPECT_EQ(GamemodeSettings::CurrentModeName(), "Survival");
}

}  // namespace
}  // namespace Vrumble
