/*
 * Tests the rankings of the menu: local ratings against bots, the world's table and the leagues.
 * The base fixture builds the object that holds the ratings, and lets requests finish in real time
 * while the game's clock almost stands still. Local ratings are prepared through preferences and a
 * bot file and need no server. The table and the leagues talk to a server process, or to a fake
 * one that gives the listed bad answers. A recurring check is that a prize is paid once, also
 * after a restart or with the clock set back.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <chrono>
#include <cstdint>
#include <memory>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "SetFields.h"
#include "Sight.h"
#include "app/online/FakeServer.h"
#include "app/online/OnlineTest.h"
#include "app/online/ServerProcess.h"
#include "app/online/Uploads.h"
#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/localization/Localizer.h"
#include "core/names/Literals.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/SaveLoader.h"
#include "core/values/StringExtensions.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Assets.h"
#include "engine/events/Disposable.h"
#include "engine/input/InputQueue.h"
#include "engine/math/Color.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/time/DateTime.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/ScrollView.h"
#include "ride/GameMode.h"
#include "ride/GamemodeSettings.h"
#include "ride/flow/GameService.h"
#include "ride/modes/Zombie.h"
#include "scoring/league/LeagueBotsHelper.h"
#include "scoring/league/LeagueData.h"
#include "scoring/league/LeagueSettings.h"
#include "scoring/rating/IWorldTimeProvider.h"
#include "scoring/rating/LocalRatingData.h"
#include "scoring/rating/PrefsRatingSavedDataService.h"
#include "scoring/rating/RatingData.h"
#include "scoring/rating/RatingInitializer.h"
#include "scoring/rating/RatingRewardContainer.h"
#include "scoring/rating/RatingRewardsConfig.h"
#include "scoring/rating/RatingService.h"
#include "scoring/rating/SaveSchema.h"
#include "scoring/sheets/Score.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/MainMenuWindow.h"
#include "ui/menu/MenuTest.h"
#include "ui/menu/league/LeagueContestantGroupItem.h"
#include "ui/menu/league/LeagueGroupItem.h"
#include "ui/menu/league/LeagueItem.h"
#include "ui/menu/rating/LeaderboardWindow.h"
#include "ui/menu/rating/RatingRewardWindow.h"
#include "ui/menu/rating/RatingWindow.h"
#include "ui/menu/rating/VrumbleRankItem.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;
using testing::ElementsAre;

/// The menu of a player who has reached the ratings.
class RankingMenuTest : public MenuTest {
protected:
    RankingMenuTest() {
        for (int level = 0; level < 2; ++level) Wealth::Total().OnGainedTimelineReward(level);
        // OpenMenu loads the menu scene alone, so the ratings' object is built by hand and kept
        // through scene loads. The initializer needs the container, and that needs its config.
        SceneObject& ratings = *SceneObject::Create("Ratings");
        auto& prizes = *ratings.Add<RatingRewardContainer>();
        SetReference(prizes, "config", *Assets::Load<RatingRewardsConfig>("Settings/RatingRewards"));
        SetReference(*ratings.Add<RatingInitializer>(), "_rewardContainer", prizes);
        Scenes::Keep(ratings);
    }

    /// Plays until no request is open. The game's clock hardly moves, so that no request runs out of time.
    void AwaitServer() {
        for (int frames = 0; Http::IsBusy(); ++frames) {
            ASSERT_LT(frames, 20'000) << "the requests don't end";
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            Step(1, 0.0001);
        }
    }
    /// Presses a button that asks the server.
    void Ask(const std::string& name) {
        const auto place = Sight::Await(name, [this] { Step(); });
        ASSERT_TRUE(place) << name << " can't be pressed";
        InputQueue::Tap(*place);
        // A request may start some frames after the press, or only after the answer to another.
        // Waiting after each of the 24 frames catches both.
        for (int frame = 0; frame < 24; ++frame) {
            Step();
            AwaitServer();
        }
    }
    static bool SaysNetworkError() { return Sight::Reads(Localizer::GetLocalized("network_error")); }
    static void SetClockBack() { clock.SetUtcTicks(clock.UtcTicks() - TimeSpan::TicksPerDay); }

    /// The ways in which a server fails. A status of 0 stands for a server that doesn't run.
    static constexpr std::pair<int, const char*> Failures[] = {
        {0, ""},
        {500, R"({ "status": "error", "errorType": "exception" })"},
        {200, "<html>Welcome to our hotel</html>"},
        {200, R"({ "status": "success" })"}};
    static void Break(FakeServer& server, const std::pair<int, const char*>& failure) {
        server.SetAnswer(failure.second, failure.first);
        // For status 0 the game is sent to port 1, where nobody is expected to answer. The fake
        // server itself goes on, and so can show that it got no question.
        PointSettingsTo(failure.first == 0 ? 1 : server.Port());
    }
};

// ---- Ratings against bots

class RatingTest : public RankingMenuTest {
protected:
    // Leaves period 5 as one that ended an hour ago with 900 points for the player. Bot Ann is
    // ahead with 1000, and Bob and Cid have 900 too, but the player wins ties, so the place is 2.
    // The player is also called Ann, so finding the own row by name would give place 1. It must
    // run before the first request, which closes the period.
    static void StoreEndedPeriod(const std::string& rating, const std::string& botFile) {
        Profile::SetName("Ann");
        CustomPrefs::SetInt(rating + ".ratingId", 5);
        CustomPrefs::SetLong(rating + ".currentScore", 900);
        CustomPrefs::SetLong(rating + ".currentRatingEndTime", DateTime::UnixNow() - 3600);
        SaveLoader::SaveText(
            botFile,
            R"({ "_bots": [{ "_name": "Ann", "_score": 1000 }, { "_name": "Bob", "_score": 900 }, { "_name": "Cid", "_score": 900 }], "_lastUpdate": 0 })");
    }
    static RatingData Request(IRatingDataProvider& rating = *RatingInitializer::Instance()->VrumblePointRating()) {
        RatingData data;
        // The answer has to come within Subscribe, since the subscription ends at once. Ending it
        // also keeps the handler from writing to data after the return.
        rating.Request().Subscribe([&](RatingData received) { data = std::move(received); }).Dispose();
        return data;
    }
    static std::uint64_t OwnScore() { return Request().Standings.GetPlayerInfo().score; }
};

TEST_F(RatingTest, AnEndedPeriodPaysItsPlaceOnce) {
    StoreEndedPeriod("Rating", "LocalRatingBots");
    Hold(WealthType::Money::Bolts, 0);
    OpenMenu();
    EXPECT_FALSE(Sight::Reach("Collect prize")) << "nothing is offered before the first request";
    Press("Rating");
    EXPECT_EQ(Request().ID, "6");
    EXPECT_EQ(Request().Standings.previousPlace, 2);
    EXPECT_TRUE(Sight::Reads("Place 2"));

    // Left alone, it is offered again in the main menu.
    for (const char* button : {"Back", "Back"}) Press(button);
    Press("Collect prize");
    EXPECT_EQ(Money::Get(WealthType::Money::Bolts), 3);
    // The class after the 3 refuses a further digit, so that 30 or 300 wouldn't pass. The prize is
    // in the save before its windows are pressed away.
    EXPECT_THAT(SaveLoader::LoadText(Wealth::kFileName), testing::ContainsRegex("Money.Bolts\": 3[^0-9]"));
    EXPECT_TRUE(CustomPrefs::GetBool("Rating.isRewardClaimed"));
    CollectAll();
    EXPECT_EQ(NavigableWindow::Current(), NavigableWindow::Main());

    // As after a restart with the clock set back.
    SetClockBack();
    RatingService restarted(std::make_unique<LocalRatingData>(std::make_unique<DeviceDateTime>(),
                                                              SaveSchema::CreateVrumblePointRatingSchema()),
                            *Scenes::FindFirst<RatingRewardContainer>(),
                            PrefsRatingSavedDataService::CreateForVrumblePoints());
    EXPECT_EQ(Request(restarted).ID, "6");
    // With the clock a day back, the stored end would be a day and some minutes away; the
    // remaining time is held to the seven minutes of a period.
    EXPECT_LE(Request(restarted).SecondsToEnd, 7 * 60);
    EXPECT_FALSE(restarted.TryGainReward());
}

TEST_F(RatingTest, APeriodWhoseBotsAreLostDoesNotPayThePlaceBeforeAgain) {
    // The bots go to a file that the rating doesn't read, so the place in period 5 can't be worked
    // out. The place 1 set below belongs to an earlier period, and falling back on it would pay
    // that one twice.
    StoreEndedPeriod("Rating", "Elsewhere");
    CustomPrefs::SetInt("Rating.previousPlayerRank", 1);
    OpenMenu();
    EXPECT_EQ(Request().ID, "6");
    EXPECT_FALSE(RatingInitializer::Instance()->VrumblePointRating()->HasUnclaimedReward());
}

TEST_F(RatingTest, TheZombieRatingHasItsOwnWindowAndItsPrizeComesSecond) {
    RatingInitializer::Zombies().isUnlocked = [] { return true; };
    StoreEndedPeriod("Rating", "LocalRatingBots");
    StoreEndedPeriod("ZombieRating", "LocalZombieRatingBots");
    OpenMenu();
    const RatingInitializer& ratings = *RatingInitializer::Instance();
    // The zombies are asked for first, so that the order of the prizes below can't come from the
    // order of the requests.
    Request(*ratings.ZombieRating());
    Request();
    Scenes::FindFirst<MainMenuWindow>()->Refresh();
    StepSeconds(0.4);
    for (const RatingServicePointer& rating : {ratings.VrumblePointRating(), ratings.ZombieRating()}) {
        EXPECT_EQ(Scenes::FindFirst<RatingRewardWindow>()->Data(), rating);
        Press("Collect prize");
        CollectAll();
    }

    Scenes::FindFirst<MainMenuWindow>()->OnGameModeSelected(*GamemodeSettings::Current().Find<Zombie>());
    Press("Rating");
    EXPECT_EQ(dynamic_cast<RatingWindow&>(*NavigableWindow::Current()).Data(), ratings.ZombieRating());
}

TEST_F(RatingTest, BotsTakeOneStepForEachRequestAfter55Seconds) {
    OpenMenu();
    const auto best = [] { return Request().Standings.users.front().score; };
    EXPECT_EQ(Request().ID, "2");
    clock.Advance(55);
    EXPECT_EQ(best(), 0u);
    EXPECT_TRUE(Request().Standings.users.front().is_player) << "the player wins ties";
    // In 200 seconds 55 fit three times, but only one request is made at the end, so the best bot
    // gets one step of 500 to 1000 points.
    clock.Advance(200);
    EXPECT_THAT(best(), testing::AllOf(testing::Ge(500u), testing::Le(1000u)));

    // Two frames of 170 seconds bring the total to 255 + 340 = 595 seconds, past the 420 of a
    // period.
    Step(2, 170);
    EXPECT_EQ(Request().ID, "3");
    EXPECT_EQ(Request().Standings.previousPlace, -1) << "no points, no place";
}

TEST_F(RatingTest, LeavingARideDoesNotCountAllPointsAgain) {
    Score::GainVrumblePoints("test", 50'000, true);
    Score::SetCurrentAsPrevious();
    OpenMenu();
    Score::GainVrumblePoints("test", 300, true);
    Score::OnLeaveTheGame();
    Step();
    Score::GainVrumblePoints("test", 20, true);
    EXPECT_EQ(OwnScore(), 320u);
}

TEST_F(RatingTest, ARidesPointsAreSavedAsSoonAsItIsOver) {
    Scenes::Load(Literals::SCENE::SURVIVAL.index);
    Step(10);
    Scenes::FindFirst<GameService>()->OnGoClicked();
    Score::GainVrumblePoints("test", 50, true);
    GameMode::Current()->GameOver();
    // No frame passes after GameOver, so the points must be stored within that call.
    EXPECT_EQ(CustomPrefs::GetLong("Rating.currentScore"), 50) << "the total has them by now";
}

TEST_F(RatingTest, APeriodThatEndsSoonAfterARequestIsAskedForLater) {
    OpenMenu();
    Score::GainVrumblePoints("test", 5000, true);
    // Four seconds of the period are left. Seven seconds after the press it has ended, but the
    // window still shows its table; after four more it shows the new period.
    Step(1, 7 * 60 - 4);
    Press("Rating");
    StepSeconds(7);
    EXPECT_TRUE(Sight::Reads("5000"));
    StepSeconds(4);
    EXPECT_FALSE(Sight::Reads("5000"));
    EXPECT_TRUE(Sight::Reads("Place 1"));
}

// ---- The world's table

/// Before the game first asks for the device.
struct KnownDevice {
    KnownDevice() { Files::Write(Files::SettingsFolder() / "DeviceId", "device-1\n"); }
};

// KnownDevice must stay first: bases are constructed in the order listed, so the id is on disk
// before MenuTest's constructor wires up the game.
class WorldTableTest : public KnownDevice, public RankingMenuTest {};

TEST_F(WorldTableTest, ScrollsToThePlayersOwnRow) {
    const ServerProcess server;
    // The strangers have 0, 10, up to 2990 points. Those with 2510 to 2990, 49 of them, are ahead
    // of the player's 2505, which makes rank 50 and row index 49. Their name holds a text tag,
    // which must be shown as it is written.
    for (int i = 0; i < 300; ++i) {
        UploadScoreOf("stranger-" + std::to_string(i), "<size=99>Big", 10 * i);
        AwaitServer();
    }
    UploadScoreOf(Profile::DeviceId(), Profile::Name(), 2505);
    AwaitServer();
    OpenMenu();
    Ask("rating.world");
    EXPECT_EQ(CustomPrefs::GetInt("cached_world_rank"), 50);

    const SceneObject& window = Scenes::FindFirst<LeaderboardWindow>()->Owner();
    const VrumbleRankItem& own = *window.GetAllInChildren<VrumbleRankItem>().at(49);
    const float middle = Sight::MiddleOf(window.GetInChildren<ScrollView>()->Window()).y;
    EXPECT_NEAR(Sight::MiddleOf(*RectTransform::From(&own.GetTransform())).y, middle, 50);
    EXPECT_TRUE(Sight::Reads(Colored("2505", Color::White())));
    for (const Text* text : window.GetAllInChildren<Text>())
        EXPECT_FALSE(text->GetText() == "<size=99>Big" && text->Style().isRich);
}

TEST_F(WorldTableTest, TakesATableAsTextAndShowsItWithoutAsking) {
    OpenMenu();
    // The player's row comes first here but has place 7, so the cached rank must come from the
    // place and not from the position.
    Scenes::FindFirst<LeaderboardWindow>()->OnDataResponsed(std::string(R"({ "users": [
        { "place": 7, "user_name": "Ann", "score": 42, "is_player": true },
        { "place": 6, "user_name": "Bob", "score": 50 }] })"));
    Press("rating.world");
    EXPECT_FALSE(Http::IsBusy());
    EXPECT_TRUE(Sight::Reads("Bob") && Sight::Reads("50"));
    EXPECT_EQ(CustomPrefs::GetInt("cached_world_rank"), 7);

    Scenes::FindFirst<LeaderboardWindow>()->OnDataResponsed(std::string(R"({ "users": [
        { "place": 1, "user_name": "Cid", "score": 60 },
        { "place": 7, "user_name": "Ann", "score": 42, "is_player": true }] })"));
    Step();
    EXPECT_TRUE(Sight::Reads("Cid") && !Sight::Reads("Bob"));
}

TEST_F(WorldTableTest, SignsItsRequestAndSaysWhenItFails) {
    FakeServer server;
    for (const auto& failure : Failures) {
        Break(server, failure);
        const std::filesystem::path settings = Files::SettingsFolder() / "private-settings.txt";
        // A known salt and the known device id make the hash in the question below the same in
        // each run. The line is put in front, so that the settings already in the file stay.
        Files::Write(settings, "RequestSalt = abcdefghijklmnopqrst\n" + *Files::Read(settings));
        OpenMenu();
        Ask("rating.world");
        EXPECT_TRUE(SaysNetworkError()) << failure.second;
        if (failure.first == 0) continue;
        const std::string question = "/leaderboard?user_id=device-1&hash=1f6a79db2f7a4de541aef3b038e87d72";
        EXPECT_THAT(server.TakeQuestions(), ElementsAre(question));
        Press("Back");
        Ask("rating.world");
        EXPECT_THAT(server.TakeQuestions(), ElementsAre(question)) << "each look asks again";
    }
}

// ---- Leagues

class LeagueTest : public RankingMenuTest {
protected:
    LeagueTest() {
        PlatformConditioned::OnDevObjAppears();
        // Brings the player from level 0 to 4. The empty purse below lets the tests compare prizes
        // with whole balances.
        for (int level = 0; level < 4; ++level) Stored().IncreaseLevel();
        Hold(bucks, 0);
        OpenMenu();
        Ask("menu.league");
    }

    static LeagueData& Stored() { return LeagueData::Current(); }
    /// Seven bots, of which two are ahead of the player, in the league's last minute.
    void BecomeThird() {
        // The player's 7000 points lie between 8000 and 60, which gives place 3 of 8. The league's
        // id goes into the bots and the upload, so that both count for the current league. The
        // clock is set by the stored end, so 60 seconds remain whatever the tests did before.
        LeagueBotsData bots{.Bots = {}, .LeagueID = Stored().ID()};
        for (const int score : {9000, 8000, 60, 50, 40, 30, 20}) bots.Bots.push_back({-1, "Bot", score});
        SaveLoader::SaveJsonSimply(bots, LeagueBotsHelper::kFileName);
        UploadScoreOf(Profile::DeviceId(), Profile::Name(), 7000, Stored().ID());
        AwaitServer();
        clock.SetUtcTicks((Stored().EndDate() - TimeSpan::FromSeconds(60)).ticks);
    }
    void Reopen() {
        Press("Back");
        Ask("menu.league");
    }
    static std::vector<std::size_t> GroupSizes() {
        std::vector<std::size_t> sizes;
        for (const auto* group : Scenes::FindAll<LeagueContestantGroupItem>())
            sizes.push_back(group->Owner().GetAllInChildren<VrumbleRankItem>().size());
        return sizes;
    }
    /// A letter for each badge from the lowest on: x is done, O the player's, and a dot one to come.
    static std::string Ladder() {
        std::string badges;
        for (const LeagueGroupItem* group : Scenes::FindAll<LeagueGroupItem>()) {
            std::string row;
            for (const LeagueItem* item : group->Items()) row += item->IsCurrent() ? 'O' : item->IsDone() ? 'x' : '.';
            // The groups come with the highest first, so each row is put in front of those before
            // it.
            badges = row + badges;
        }
        return badges;
    }

    static constexpr std::int64_t WinnersBucks = 600;  ///< at level 4
    ServerProcess server;
};

TEST_F(LeagueTest, TheThirdMovesUpAndIsPaidOnce) {
    EXPECT_EQ(Ladder(), "xxxxO.......");
    BecomeThird();
    // The second showing must not add rows to those of the first: 1 + 4 + 3 are the seven bots and
    // the player.
    for (int showing = 0; showing < 2; ++showing) {
        Reopen();
        EXPECT_THAT(GroupSizes(), ElementsAre(1, 4, 3));
    }

    // The countdown settles it, and the server stops before it has told the next league.
    const Disposable stopping = Money::OnMoneyChanged().Subscribe([this] { server.Kill(); });
    Step(2, 31);
    AwaitServer();
    stopping.Dispose();
    Ask("Collect league");
    EXPECT_THAT(SaveLoader::LoadText(Wealth::kFileName), testing::ContainsRegex("Money.Bucks\": 600[^0-9]"));
    // An end of 0 in the save marks the old league as settled, so that neither reopening the
    // window nor the clock set back pays it again.
    EXPECT_EQ(SaveLoader::Load<LeagueData>().EndDateRaw(), 0);
    for (int showing = 0; showing < 2; ++showing) Reopen();
    EXPECT_TRUE(SaysNetworkError());

    server.Start();
    SetClockBack();
    Reopen();
    EXPECT_TRUE(Stored().HasActiveLeague());
    EXPECT_EQ(Stored().Level(), 5);
    EXPECT_EQ(Money::CurrentBucks(), WinnersBucks);
    EXPECT_EQ(Ladder(), "xxxxxO......");
    EXPECT_THAT(GroupSizes(), ElementsAre(1));
}

TEST_F(LeagueTest, ATopPrizeThatThePlayerHasIsPaidInBlueprints) {
    // Level 5 is the one left by the skip. Its prize is the Molerat, opened beforehand, so 50
    // blueprints must come in its place.
    Stored().IncreaseLevel();
    Garage::OpenCar("Molerat");
    Reopen();
    Ask("Skip league");
    EXPECT_EQ(Stored().Level(), 6);
    EXPECT_EQ(Garage::GetCarInfo("Molerat")->blueprints, 50);
    EXPECT_TRUE(Sight::Reads("50"));
}

TEST_F(LeagueTest, TheLadderGrowsWithTheGroups) {
    std::vector<LeagueGroup>& groups = LeagueSettings::Current().LeagueGroups;
    // A copy of the last group makes a fifth row, for levels from 12 on. At level 13 its first
    // badge, for 12, is done and its second is current.
    groups.push_back(LeagueGroup(groups.back()));
    while (Stored().Level() < 13) Stored().IncreaseLevel();
    OpenMenu();
    Ask("menu.league");
    std::vector<LeagueGroupItem*> rows = Scenes::FindAll<LeagueGroupItem>();
    ASSERT_EQ(rows.size(), 5u);
    const auto heightOf = [](const LeagueGroupItem* row) { return Sight::MiddleOf(row->GetRectTransform()).y; };
    const LeagueGroupItem* top = std::ranges::max(rows, {}, heightOf);
    EXPECT_TRUE(top->GetItemByIndex(0).IsDone() && top->GetItemByIndex(1).IsCurrent());
}

TEST_F(LeagueTest, AnEndedLeagueWaitsForTheServerToComeBack) {
    BecomeThird();
    clock.Advance(120);
    FakeServer broken;
    for (const auto& failure : Failures) {
        Break(broken, failure);
        Reopen();
        EXPECT_TRUE(SaysNetworkError()) << failure.second;
        EXPECT_EQ(broken.TakeQuestions().size(), failure.first == 0 ? 0u : 1u);
    }
    PointSettingsTo(server.Port());
    Reopen();
    EXPECT_EQ(Money::CurrentBucks(), WinnersBucks);
}

TEST_F(LeagueTest, FailuresChangeNothingAndDoNotRepeat) {
    const std::string before = Stored().GetSavedData();
    FakeServer broken;
    for (const auto& failure : Failures) {
        Break(broken, failure);
        Reopen();
        EXPECT_LE(broken.TakeQuestions().size(), 2u) << "the table, and one try for another league";
        Ask("Skip league");
        EXPECT_TRUE(SaysNetworkError()) << failure.second;
        EXPECT_EQ(broken.TakeQuestions().size(), failure.first == 0 ? 0u : 1u);
        EXPECT_EQ(Stored().GetSavedData(), before);

        const std::int64_t end = Stored().EndDateRaw();
        // With an end of 0 there is no valid league, and the window has to ask for one. A failed
        // try may ask only once and must not invent a league. The end is put back for the next
        // round, which compares with the same saved data.
        Stored().SetEndtime(0);
        Reopen();
        EXPECT_TRUE(SaysNetworkError() && !Stored().IsValidLeagueId()) << failure.second;
        EXPECT_EQ(broken.TakeQuestions().size(), failure.first == 0 ? 0u : 1u);
        Stored().SetEndtime(end);
    }
}

TEST_F(LeagueTest, ALeagueThatTheServerDoesNotKnowIsGivenUp) {
    // The league has ended and the server can't place the player in it. A new one begins at the
    // same level, without a prize.
    Stored().SetID(999);
    Stored().SetEndtime(DateTime::UnixNow() - 1);
    Reopen();
    EXPECT_TRUE(Stored().HasActiveLeague());
    EXPECT_EQ(Stored().Level(), 4);
    EXPECT_EQ(Money::CurrentBucks(), 0);
}

}  // namespace

}  // namespace Vrumble
