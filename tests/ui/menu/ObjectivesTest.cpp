/*
 * Tests what the player earns day by day: daily missions and their quests, daily presents, story
 * missions, leagues and offers, all against a clock that the tests move. DailyRun puts the clock
 * at noon of a numbered day and starts a session. The TEST_F cases play one such run in the menu,
 * and many of them cross midnight by stepping over it. The TEST cases build a run inside each
 * PlayAndKill, so that a later start finds only what an earlier one had saved.
 */
#include <gmock/gmock.h>
#include <cstdint>
#include <string>
#include <vector>

#include "Sight.h"
#include "app/profile/OfferInfo.h"
#include "app/profile/PlayerRecord.h"
#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/localization/Localizer.h"
#include "core/names/Literals.h"
#include "core/storage/SaveLoader.h"
#include "core/values/SplitedInt32.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/OfferSettings.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/shop/SaleSettings.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/events/Disposable.h"
#include "engine/input/InputQueue.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTime.h"
#include "ride/flow/GameService.h"
#include "scoring/EarlierRun.h"
#include "scoring/daily/DailyBonusSettings.h"
#include "scoring/daily/DailyMission.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/league/LeagueData.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/missions/MissionUserData.h"
#include "scoring/quests/Quest.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/SimpleWindow.h"
#include "ui/menu/MenuTest.h"
#include "ui/menu/objectives/DailyBonusWindow.h"
#include "ui/menu/objectives/DailyRewardItem.h"
#include "ui/menu/objectives/MainObjectivesWindow.h"
#include "ui/shop/offers/OfferWindow.h"
#include "ui/shop/rewards/RewardPopup.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;

/// One run of the game, which begins at noon of that day, counted from 0.
class DailyRun : public MenuTest {
public:
    // The day counts from a fresh ManualClock, not from the current time, so day 3 is the same
    // date in whichever start asks for it. The clock must be set before SessionControl, which
    // judges the session by it.
    explicit DailyRun(int day = 0) {
        clock.SetUtcTicks(ManualClock().UtcTicks() + day * TimeSpan::TicksPerDay);
        Profile::SessionControl();
    }
    // GoogleTest leaves TestBody pure virtual. The empty one lets a DailyRun be built by hand
    // inside PlayAndKill; the TEST_F classes override it.
    void TestBody() override {}

    using MenuTest::clock, MenuTest::CollectAll, MenuTest::OpenMenu, MenuTest::Press, MenuTest::Step,
        MenuTest::StepSeconds;

    static DailyMission& Today() { return *MissionController::Daily().CurrentMission(); }
    static void Finish(std::size_t count) {
        for (std::size_t i = 0; i < count; ++i) Today().Quests()[i]->GetQuest().IncreaseToCompletion();
        Today().OnChanged();
    }
    static bool HasAlert() { return Scenes::FindFirst<MainObjectivesWindow>()->AssotiatedButton()->IsAlert(); }
    static std::int64_t Bolts() { return Money::Get(WealthType::Money::Bolts); }

    /// Presses a button, and the game is killed that many frames later.
    void PressAndWait(const std::string& name, int frames) {
        // Press would go on for half a second; here exactly the given frames pass, so that the
        // moment of the kill is known.
        const auto place = Sight::Await(name, [this] { Step(); });
        ASSERT_TRUE(place) << name;
        InputQueue::Tap(*place);
        Step(frames);
    }
    void OpenObjectives() {
        OpenMenu();
        StepSeconds(0.4);
        // Leaves windows that the menu has opened by itself, which could otherwise cover the
        // Missions button.
        NavigableWindow::OpenHomeWindow();
        Step();
        Press("Missions");
    }
};

// Starts at noon of day 0, so that advancing by 12 * 3600 - 10 seconds leaves ten until midnight,
// less what the presses take.
class ObjectivesTest : public DailyRun {};

TEST_F(ObjectivesTest, TheFifthRewardAlsoPaysTheMainOneOnce) {
    for (const bool mainFirst : {false, true}) {
        // Puts the mission of the round before behind, so that Finish works on quests not yet
        // paid.
        MissionController::Daily().OnCompletedAndGainedRewards();
        Finish(5);
        int mainRewards = 0;
        const Disposable counting = RewardShower::RewardShown().Subscribe([&](const RewardBundlePointer& bundle) {
            const auto* amount = dynamic_cast<ICountableReward*>(bundle->ProcessedRewards().front().get());
            mainRewards += bundle->Source() == "DailyRewardWindow" && amount->Type()->FullName() == "Box.Great";
        });
        OpenObjectives();
        if (mainFirst) Press("Collect main");
        for (int quest = 0; quest < 5; ++quest) {
            CollectAll();
            // The bool compares as 0 or 1. The last of these checks comes with four quests paid,
            // so until then the main reward may only have come from its own button.
            EXPECT_EQ(mainRewards, mainFirst);
            Press("Collect quest");
        }
        CollectAll();
        EXPECT_EQ(mainRewards, 1);
        EXPECT_FALSE(Sight::Reach("Collect quest") || Sight::Reach("Collect main") || Sight::Reach("Swap"));
        EXPECT_FALSE(DailyMission::LoadOrCreate()->HasUnclaimedReward());
        counting.Dispose();
    }
}

TEST_F(ObjectivesTest, MidnightPaysTheRestAndTheAlertFollowsTheNewMission) {
    clock.Advance(12 * 3600 - 10);
    Finish(3);
    OpenObjectives();
    const DailyMission* old = &Today();
    // Holding the old mission keeps its memory in use, so the new one can't get the same address
    // and spoil the comparison with old.
    const DailyMissionPointer keptAlive = MissionController::Daily().CurrentMission();
    const std::int64_t bolts = Bolts();
    StepSeconds(10);
    EXPECT_NE(&Today(), old);
    EXPECT_EQ(Bolts(), bolts + 5);
    EXPECT_TRUE(Scenes::FindFirst<RewardPopup>()->IsShowing());

    // An unclaimed present would raise the alert too. With it claimed, only the quest finished
    // below can.
    Profile::OnDailyBonusClaimed();
    EXPECT_FALSE(HasAlert());
    Finish(1);
    EXPECT_TRUE(HasAlert());
}

TEST_F(ObjectivesTest, MidnightInTheMenuBringsTheNextPresentAndSpin) {
    // Thirty seconds instead of ten, as collecting the present takes time and midnight must not
    // pass before the checks on the old day.
    clock.Advance(12 * 3600 - 30);
    OpenObjectives();
    for (const char* button : {"Rewards tab", "Collect day"}) Press(button);
    CollectAll();
    EXPECT_TRUE(Profile::Session().TrySpendFreeWheelSpin());
    EXPECT_FALSE(Sight::Reach("Collect day"));
    StepSeconds(30);
    EXPECT_TRUE(Sight::Reach("Collect day"));
    EXPECT_TRUE(Profile::Session().HasFreeWheelSpin());
}

TEST_F(ObjectivesTest, OnTheSecondDayOneWindowOpensAfterTheOther) {
    clock.SetUtcTicks(clock.UtcTicks() + TimeSpan::TicksPerDay);
    Profile::SessionControl();
    OfferSettings::CheckActualOfferId();
    // A completed mission gives the menu a reward to show at its start. The objectives window must
    // wait for it, and the offer for the objectives.
    MissionController::CurrentMission().ForceComplete();
    MissionController::AllowCompleteCurrentMission();
    OpenMenu();
    StepSeconds(1);
    EXPECT_TRUE(RewardShower::IsBusy());
    EXPECT_EQ(NavigableWindow::Current(), NavigableWindow::Main()) << "nothing has opened under the reward";
    CollectAll();
    StepSeconds(0.4);
    EXPECT_TRUE(dynamic_cast<MainObjectivesWindow*>(NavigableWindow::Current()));
    Press("Back");
    EXPECT_TRUE(dynamic_cast<OfferWindow*>(NavigableWindow::Current()));
    Press("Close");
}

TEST_F(ObjectivesTest, AClockSetBackBringsNoSecondBonusAndNoSecondMission) {
    clock.Advance(12 * 3600 - 10);
    OpenObjectives();
    for (const char* button : {"Swap", "Rewards tab", "Collect day"}) Press(button);
    CollectAll();
    const DailyMissionPointer mission = MissionController::Daily().CurrentMission();

    // The ten seconds now run over a midnight into day 0 once more. That day's mission and present
    // have been used, so neither may come anew.
    clock.SetUtcTicks(clock.UtcTicks() - TimeSpan::TicksPerDay);
    StepSeconds(10);  // the countdown ends
    OpenObjectives();
    Press("Rewards tab");
    EXPECT_EQ(&Today(), mission.get());
    EXPECT_FALSE(Sight::Reach("Collect day"));
    EXPECT_EQ(Profile::BonusDay(), 1);
}

TEST_F(ObjectivesTest, TheStripOfDaysPaysTodayOnceAndOpensTheNextAtMidnight) {
    clock.Advance(12 * 3600 - 10);
    OpenMenu();
    NavigableWindow::OpenHomeWindow();
    auto* strip =
        SimpleWindow::LoadAndCreate<DailyBonusWindow>(*NavigableWindow::Main()->GetTransform().Parent()->Parent());
    ViewExtensions::Show(strip);
    StepSeconds(0.4);
    const std::vector<DailyRewardItem*> days = strip->Owner().GetAllInChildren<DailyRewardItem>();
    // The horizontal middle of a day's item. Today's item marks the spot, which day 0 keeps after
    // the claim and day 1 takes after midnight.
    const auto placeOf = [&](std::size_t day) { return Sight::MiddleOf(days.at(day)->GetRectTransform()).x; };
    const float today = placeOf(0);
    const auto& reward = dynamic_cast<const ICountableReward&>(*DailyBonusSettings::Current().GetRewardAtDay(0));
    const std::int64_t before = reward.Type()->GetCurrent();

    Press("Claim");
    CollectAll();
    EXPECT_EQ(reward.Type()->GetCurrent(), before + reward.Amount());
    EXPECT_FALSE(Sight::Reach("Claim"));
    EXPECT_EQ(days[0]->LabelText(), Localizer::GetLocalized(DailyBonusWindow::kTodayKey));
    EXPECT_FLOAT_EQ(placeOf(0), today);

    StepSeconds(10);
    EXPECT_TRUE(Sight::Reach("Claim"));
    EXPECT_EQ(days[1]->LabelText(), Localizer::GetLocalized(DailyBonusWindow::kTodayKey));
    EXPECT_NEAR(placeOf(1), today, 0.1);
}

TEST_F(ObjectivesTest, TheMiniatureFollowsEachQuestAndLeadsToTheBrowser) {
    MissionSettings::StoryMission() = [](int) { return nullptr; };
    auto& missions = MissionSettings::Current().missions;
    missions[1].quests = {{"kill.zombie", 2}, {"kill.zombie", 5}};
    missions[2].quests = {{"kill.zombie", 7}};
    MissionController::DevOnlyComplete();
    OpenMenu();
    // Three zombies count for both quests at once: the first stops at its 2, the second shows 3 of
    // 5.
    Score::AchieveTotal(ScoreSystem::ScoreType::DestroyZombie, 3);
    EXPECT_TRUE(Sight::Reads("2/2") && Sight::Reads("3/5"));
    MissionController::DevOnlyComplete();
    CollectAll();
    // A new mission counts from its own start: the fourth zombie is its first, hence 1/7.
    Score::AchieveTotal(ScoreSystem::ScoreType::DestroyZombie, 1);
    EXPECT_TRUE(Sight::Reads("1/7"));

    for (const char* button : {"Current mission", "Next mission"}) Press(button);
    // The number counts from one, so index 3 reads #4, with a no-break space before the sign. The
    // browser goes no further than one mission past the current one.
    EXPECT_TRUE(Sight::Reads("Mission\u00A0#4"));
    EXPECT_FALSE(Sight::Reach("Next mission"));
    for (const char* button : {"Back", "Current mission"}) Press(button);
    EXPECT_TRUE(Sight::Reach("Next mission"));
    EXPECT_FALSE(Sight::Reach("Earlier mission"));
}

// The first start, on day 400, saves dates and used-up limits of that day. The second is back on
// day 0, where they would otherwise hold for more than a year.
TEST(DailyRuns, GoOnOnceAClockThatWasFarAheadIsRight) {
    PlayAndKill([] {
        DailyRun run(400);
        run.Today().Save();
        Profile::OnDailyBonusClaimed();
        LeagueData::Current().SetEndtime(LeagueData::CreateEndTime());
        OfferSettings::CheckActualOfferId();
        SaleSettings::SaleInfo* sale = nullptr;
        EXPECT_TRUE(SaleSettings::Current().TryGetSaleInfo(SaleSettings::sessionOffset, sale));
        SponsorContent& adverts = Wealth::Total().GetSponsorContent();
        while (adverts.IsAdsAvailable()) {
            adverts.WatchingAdsSucceed();
            adverts.GetBox();
        }
        Wealth::SaveTotal();
    });
    PlayAndKill([] {
        const DailyRun run;
        EXPECT_EQ(PlayerRecord::Current().playedDays(), 2);
        EXPECT_FALSE(Profile::IsDailyBonusClaimed());
        EXPECT_FALSE(run.Today().IsActual());
        EXPECT_TRUE(Wealth::Total().GetSponsorContent().IsAdsAvailable());
        EXPECT_FALSE(LeagueData::Current().IsLeagueActual());
        EXPECT_TRUE(SaleSettings::Current().IsPrevSalaEnd());
        OfferSettings::CheckActualOfferId();
        const OfferInfo& offers = Profile::Session().actualOffer;
        for (const OfferData& slot : {offers.firstOfferData, offers.secondOfferData})
            EXPECT_LE(slot.GetDueDate(), DateTime::Now() + TimeSpan::FromDays(3));
    });
}

TEST(DailyRuns, ALeagueOutlastsStartsWithAWrongClockAndForDevelopers) {
    PlayAndKill([] {
        const DailyRun run;
        LeagueData::Current().SetID(1);
        LeagueData::Current().SetEndtime(LeagueData::CreateEndTime());
    });
    // Each start loads the league, on a clock 400 days slow, one day slow and right, the last also
    // as a developer's. None may leave the player without it.
    for (const int day : {-400, -1, 0})
        PlayAndKill([day] {
            const DailyRun run(day);
            if (day == 0) PlatformConditioned::OnDevObjAppears();
            LeagueData::Current();
        });
    PlayAndKill([] {
        const DailyRun run;
        EXPECT_TRUE(LeagueData::Current().HasActiveLeague());
    });
}

TEST(LongDailyRuns, AClaimIsThereAndMarkedOrNeitherWheneverTheGameIsKilled) {
    // Kills after 1 to 3 frames interrupt the claim of a present, those after 4 to 12 that of a
    // quest. A day of its own for each round leaves both open to claim.
    for (int frames = 1; frames <= 12; ++frames) {
        const int day = frames;
        PlayAndKill([&] {
            SaveLoader::TryDelete(DailyMission::kFileName);  // or yesterday's quest would be paid
            DailyRun run(day);
            Profile::Session().dailyBonus.Reset();
            Profile::OnChanged();
            Money::Put(WealthType::Money::Bucks, -Money::CurrentBucks());
            Wealth::SaveTotal();
            run.Finish(1);
            run.OpenObjectives();
            run.Press(frames > 3 ? "Missions tab" : "Rewards tab");
            run.PressAndWait(frames > 3 ? "Collect quest" : "Collect day", frames);
            ::_exit(testing::Test::HasFailure());
        });
        PlayAndKill([&] {
            DailyRun run(day);
            const bool isQuestPaid = run.Today().Quests()[0]->IsRewardGained();
            // A quest pays 150 and a first present 200. Killed at frame 2, the save may hold 0
            // bucks with bonus day 0, or 200 with bonus day 1, but no mixture. Only the last round
            // of each kind, 3 and 12, must have saved the claim.
            EXPECT_EQ(Money::CurrentBucks(), 150 * isQuestPaid + 200 * Profile::BonusDay()) << frames;
            EXPECT_TRUE(frames != 3 || Profile::BonusDay() == 1);
            EXPECT_TRUE(frames != 12 || isQuestPaid);
        });
    }
}

TEST(LongDailyRuns, SixteenDaysWithARestartOnEach) {
    for (int day = 0; day < 16; ++day)
        PlayAndKill([day] {
            SCOPED_TRACE(day);
            MissionUserData::Save(MissionUserData(SplitedInt32(4)));  // no easy quest finishes it
            DailyRun run(day);
            const std::int64_t bucks = Money::CurrentBucks();
            run.OpenMenu();
            run.StepSeconds(0.5);
            if (day == 0) {
                for (const char* button : {"Missions", "Rewards tab"}) run.Press(button);
            } else {
                // The day before finished two quests and collected one; the other is paid when the
                // menu opens.
                EXPECT_GE(Money::CurrentBucks(), bucks + 150) << "yesterday's second quest";
                run.CollectAll();
                ASSERT_TRUE(Scenes::FindFirst<RewardPopup>());
                run.Press("Collect");
            }

            // Days 0 to 6 have presents of their own; from then on 7 to 13 repeat. Day 13 gives 7
            // + 6 = 13, and day 14 gives 7 + 0 = 7 again.
            const int presentsDay = day < 7 ? day : 7 + day % 7;
            std::vector<std::string> gained;
            const Disposable listening = RewardShower::RewardShown().Subscribe([&](const RewardBundlePointer& bundle) {
                gained.push_back(bundle->ProcessedRewards().front()->Info());
            });
            EXPECT_TRUE(Sight::Reads(Format("Day {0}", day + 1)));
            run.Press(day == 14 ? "Double" : "Collect day");
            run.CollectAll();
            EXPECT_EQ(Profile::BonusDay(), day + 1);
            // The presents of days 3 and 10 are boxes, whose content is shown as a second bundle.
            EXPECT_EQ(gained.size(), day % 7 == 3 ? 2u : 1u) << "one window, and one more for what is in a box";
            if (presentsDay == 7) {
                EXPECT_THAT(gained, testing::ElementsAre(day == 14 ? "800" : "400"));
            }
            EXPECT_TRUE(day < 6 || Garage::IsCarOpened("Muddy"));
            listening.Dispose();

            for (const char* button : {"Missions tab", "Swap"}) run.Press(button);
            Scenes::Load(Literals::SCENE::SURVIVAL.index);
            run.Step();
            Scenes::FindFirst<GameService>()->OnGoClicked();
            run.StepSeconds(1);
            // Both quests are finished but only the first is collected below, which leaves the
            // second for the next day's check.
            for (std::size_t i = 0; i < 2; ++i) {
                const ScoreSystem::Quest& quest = run.Today().Quests()[i]->GetQuest();
                Score::Achieve(*quest.Type(), std::uint32_t(quest.Required()));
            }
            run.OpenMenu();
            run.CollectAll();
            run.OpenObjectives();
            run.CollectAll();
            run.Press("Collect quest");
            EXPECT_TRUE(run.Today().Quests()[0]->IsRewardGained());
            ::_exit(testing::Test::HasFailure());
        });
}

}  // namespace

}  // namespace Vrumble
