/*
 * Plays rides to their end and checks what the results screen shows, pays and sends: owed mission
 * rewards, counted rows, skipping, world rank and points. The fixture puts its own missions into
 * the settings before a test body runs. A test then picks the mission with BeginMission, clicks
 * go, earns scores and calls RideToResults; where rewards are due, CollectAll presses them away.
 * The helpers share two records: the sources of the rewards shown, in order, and whether a button
 * that leaves the screen was pressed.
 */
#include <gmock/gmock.h>
#include <cstdint>
#include <string>
#include <vector>

#include "Sight.h"
#include "app/online/FakeServer.h"
#include "app/online/OnlineTest.h"
#include "core/app/PlatformConditioned.h"
#include "core/names/Literals.h"
#include "core/storage/SaveLoader.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Assets.h"
#include "engine/events/Disposable.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Http.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "ride/RideSceneTest.h"
#include "ride/flow/GameService.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/missions/NewMissionPopup.h"
#include "ui/ride/end/EndgameWindows.h"
#include "ui/ride/end/ScoreProgressItem.h"
#include "ui/ride/end/ScoreProgressWindow.h"
#include "ui/ride/end/StatsScreen.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;
using testing::ElementsAre;

class StatsScreenTest : public RideSceneTest {
protected:
    StatsScreenTest() {
        // Missions of zombies, which no ride finishes by itself, for 500 bucks each.
        MissionSettings& settings = MissionSettings::Current();
        const Handle<BaseScriptableReward> reward = Assets::Load<BaseScriptableReward>("Rewards/Bucks500");
        // Four missions have the numbers 0 to 3, so a test that begins with number 4 lands past
        // the list, in the endless ones.
        settings.missions.assign(4, {.quests = {{"kill.zombie", 5}, {"kill.zombie_boss", 1}}, .reward = reward});
        // Filled slots ask for the same kills as the listed missions, so one call of FinishMission
        // completes an endless mission too.
        settings.endlessMode = {.slot1Quests = {{"kill.zombie", 5}},
                                .slot2Quests = {{"kill.zombie_boss", 1}},
                                .slot3Quests = {},
                                .rewards = {reward}};
        MissionSettings::StoryMission() = [](int) { return nullptr; };
        listening.Add(RewardShower::RewardShown().Subscribe(
            [this](const RewardBundlePointer& bundle) { shown.push_back(bundle->Source()); }));
    }

    // The mission with this number is the current one, and the first `paid` missions count as
    // rewarded. With (2, 1), mission 0 is settled, mission 1 is finished but still owed, and
    // mission 2 is the one to play.
    static void BeginMission(int number, int paid) {
        PlatformConditioned::OnDevObjAppears();
        MissionController::DevOnlyAssign(number);
        for (int mission = 0; mission < paid; ++mission) Wealth::Total().OnGainedMissionReward(mission);
    }
    static void FinishMission() {
        Score::Achieve(ScoreType::DestroyZombie, 5);
        Score::Achieve(ScoreType::DestroyZombieBoss, 1);
    }
    // Ends the ride with a wreck and steps up to 600 times until the results appear. An assertion
    // that fails here leaves this helper but not the test that called it.
    void RideToResults() {
        // These are removed before the wreck, as nobody here would answer them.
        if (auto* offers = Scenes::FindFirst<EndgameWindows>()) DestroyNow(offers);  // of revivals and more points
        Wreck();
        for (int i = 0; i < 600 && !Scenes::FindFirst<StatsScreen>(); ++i) Step();
        ASSERT_TRUE(Scenes::FindFirst<StatsScreen>());
        listening.Add(Scenes::FindFirst<StatsScreen>()->TransitButtonClicked().Subscribe(
            [this](StatsScreen::TransitButtonType) { isLeaving = true; }));
    }
    void Press(const std::string& name) {
        const auto place = Sight::Await(name, [this] { Step(); });
        ASSERT_TRUE(place) << name;
        InputQueue::Tap(*place);
        StepSeconds(0.4);
    }
    // Presses away one reward window per round, 30 at most. Each button is tapped twice at the
    // same spot, 0.15 s apart, so the second tap can fall on whatever lies behind a window that
    // has just closed.
    void CollectAll() {
        StepSeconds(3);  // rewards are shown when all is counted
        for (int i = 0; i < 30 && RewardShower::IsBusy(); ++i) {
            StepSeconds(0.5);
            const auto button = Sight::Await(Sight::Reach("Collect") ? "Collect" : "Next", [this] { Step(); });
            ASSERT_TRUE(button);
            for (int press = 0; press < 2; ++press) {
                InputQueue::Tap(*button);
                StepSeconds(0.15);
            }
        }
        EXPECT_FALSE(isLeaving) << "a second press belongs to the window that has gone, not to the one behind it";
    }
    // Needs an open progress window, since the result of the search is used without a check.
    static std::size_t Rows() {
        return Scenes::FindFirst<ScoreProgressWindow>()->Owner().GetAllInChildren<ScoreProgressItem>().size();
    }

    std::vector<std::string> shown;
    bool isLeaving = false;
    DisposableSet listening;
};

TEST_F(StatsScreenTest, ShowsWhatMissionsOweOnceAndTheLowestFirst) {
    // Mission 1 is owed from before and mission 2 gets finished in this ride. Their titles count
    // from one, hence "Mission 2" and "Mission 3" below.
    BeginMission(2, 1);
    ride->OnGoClicked();
    FinishMission();
    RideToResults();
    StepSeconds(0.2);
    EXPECT_THAT(shown, testing::IsEmpty()) << "nothing may cover what is still being counted";
    CollectAll();
    EXPECT_THAT(shown, ElementsAre("Mission 2", "Mission 3"));
    const std::int64_t bucks = Money::CurrentBucks();

    // Nothing is owed any more in the second ride, so the list of shown rewards must stay at two.
    Scenes::Load(Literals::SCENE::SURVIVAL.index);
    Step();
    ride = Scenes::FindFirst<GameService>();
    ride->OnGoClicked();
    RideToResults();
    CollectAll();
    EXPECT_EQ(shown.size(), 2u);
    // The second ride may earn some money of its own, so this is a bound below one more reward of
    // 500 and not an equality.
    EXPECT_LT(Money::CurrentBucks(), bucks + 500);
}

TEST_F(StatsScreenTest, EndlessMissionsPayInTheRideAndShowItAfterwards) {
    BeginMission(4, 4);
    ride->OnGoClicked();
    // Nobody steers while the loop below steps up to 600 times for each mission.
    ride->CurrentCar()->TurnOff();
    const std::int64_t bucks = Money::CurrentBucks();
    for (int finished = 1; finished <= 2; ++finished) {
        FinishMission();
        for (int i = 0; i < 600 && MissionController::CurrentMission().EndlessNumber() < finished; ++i) Step();
        EXPECT_EQ(Money::CurrentBucks(), bucks + 500 * finished);
        // The new sum must be in the saved file during the ride already, so a reward doesn't
        // depend on the ride being brought to its end.
        EXPECT_THAT(SaveLoader::LoadText(Wealth::kFileName),
                    testing::HasSubstr(std::to_string(bucks + 500 * finished)));
        EXPECT_TRUE(ViewExtensions::IsVisible(*Scenes::FindFirst<NewMissionPopup>()));
        // A small popup announces the next mission, while the reward windows have to wait for the
        // results.
        EXPECT_FALSE(RewardShower::IsBusy());
    }
    RideToResults();
    CollectAll();
    EXPECT_EQ(shown.size(), 2u);
}

TEST_F(StatsScreenTest, WhoStillSteersSkipsAndPressesNothing) {
    BeginMission(0, 0);
    ride->OnGoClicked();
    // Seven kinds of score make the list long enough to be still counting while the presses below
    // arrive.
    for (const char* kind : {"vrumble.bin", "vrumble.fence", "vrumble.gnome", "vrumble.hydrant", "vrumble.lamppost",
                             "vrumble.billboard", "collect.pizza"})
        Score::Achieve(*ScoreType::FromName(kind), 3);
    RideToResults();
    const std::size_t all = Score::CurrentGame().stats.size();
    // Five presses in the first 0.75 s are taken for leftover steering: they must not complete the
    // list.
    for (int presses = 0; presses < 5; ++presses) {
        InputQueue::Tap({1000, 80});
        StepSeconds(0.15);
    }
    EXPECT_LT(Rows(), all);
    StepSeconds(0.1);

    // By now about 0.85 s have passed, and a press counts as a wish to skip: all rows appear at
    // once. The next press, 0.15 s later, hits the same spot and still must not leave the screen.
    InputQueue::Tap({1000, 80});  // where the ways on come
    StepSeconds(0.15);
    EXPECT_EQ(Rows(), all);
    InputQueue::Tap({1000, 80});
    StepSeconds(0.15);
    EXPECT_FALSE(isLeaving);
    Press("Again");
    EXPECT_TRUE(isLeaving);
}

TEST_F(StatsScreenTest, WhoIsStuckOnTheLastQuestMaySkipIt) {
    BeginMission(0, 0);
    // Ten crashes and one of two quests done are what this test sets up for the offer to skip.
    MissionController::CurrentMission().Crashes = 10;
    ride->OnGoClicked();
    Score::Achieve(ScoreType::DestroyZombie, 5);
    RideToResults();
    StepSeconds(0.5);
    Press("Skip");
    CollectAll();
    // The skipped mission 0 pays like a finished one, and mission 1 becomes the current one.
    EXPECT_THAT(shown, ElementsAre("Mission 1"));
    EXPECT_EQ(MissionController::CurrentMission().Number(), 1);
    EXPECT_FALSE(Sight::Reach("Skip"));
}

TEST_F(StatsScreenTest, TheServerHearsOfWhatPaysAfterTheWreck) {
    FakeServer server;
    server.SetAnswer(R"({ "status": "success", "response": {} })");
    PointSettingsTo(server.Port());
    BeginMission(0, 0);
    ride->OnGoClicked();
    Score::GainVrumblePoints("test", 100, false);
    Wreck();
    StepSeconds(0.4);
    // These points come 0.4 s after the wreck and must be part of what is sent, beside the 100
    // from before it.
    Score::GainVrumblePoints("explosion", 250, false);
    RideToResults();
    // Tiny steps let the real request finish while hardly any game time passes. One step is made
    // before the first look, so that a request about to start isn't missed.
    do {
        Step(1, 0.001);
    } while (Http::IsBusy());
    // The points may be spread over several requests, so their parts are added up. The offset 7 is
    // the length of "&score=", and the conversion stops at the first character that isn't a digit.
    std::int64_t sent = 0;
    for (const std::string& question : server.TakeQuestions())
        if (const std::size_t score = question.find("&score="); score != std::string::npos)
            sent += std::stoll(question.substr(score + 7));
    EXPECT_EQ(sent, Score::CurrentGame().VrumblePoints());
}

TEST_F(StatsScreenTest, WorksWithoutARankAndShowsOneThatComesLate) {
    FakeServer server;
    // The answer is valid JSON and claims success, but holds text in place of an object, so no
    // rank can be read from it.
    server.SetAnswer(R"({ "status": "success", "response": "nonsense" })");
    PointSettingsTo(server.Port());
    BeginMission(0, 0);
    ride->OnGoClicked();
    Score::GainVrumblePoints("test", 100, false);
    RideToResults();
    while (Http::IsBusy()) Step(1, 0.001);
    StepSeconds(2);
    EXPECT_THAT(server.TakeQuestions(), testing::Contains(testing::StartsWith("/sendscore")));
    EXPECT_TRUE(Sight::Reads("World rank: —") && Sight::Reach("Again"));

    // The rank arrives with the screen already open, and a single step must be enough to show it.
    Score::SetWorldRank(1204);
    Step();
    EXPECT_TRUE(Sight::Reads("World rank: #1204"));
}

}  // namespace

}  // namespace Vrumble
