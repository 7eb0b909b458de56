/*
 * Checks the main menu against the player's stored progress: rewards, missions, places, modes,
 * offers and the story map. A test usually prepares that state first, opens the menu and then
 * presses buttons by name, reading the answer from the screen, the scene or the save. Opening the
 * menu again shows what has really been stored. CollectAll clears the rewards on display, which
 * would otherwise keep the player from going on.
 */
#include <gmock/gmock.h>
#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

#include "app/abtests/ABSeparator.h"
#include "app/loading/LoadingService.h"
#include "app/profile/Profile.h"
#include "core/localization/LocalizableString.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/SaveLoader.h"
#include "economy/garage/Garage.h"
#include "economy/offers/Offer.h"
#include "economy/offers/OfferSettings.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Assets.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Application.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/types/Json.h"
#include "engine/ui/SpriteImage.h"
#include "ride/GameMode.h"
#include "ride/modes/Survival.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/windows/SimpleWindow.h"
#include "ui/framework/windows/WindowInfo.h"
#include "ui/menu/MainMenuWindow.h"
#include "ui/menu/MenuTest.h"
#include "ui/menu/story/StoryLevelLink.h"
#include "ui/menu/story/StoryLevelView.h"
#include "ui/menu/story/StoryModeWindow.h"
#include "ui/shop/offers/OfferWindow.h"
#include "ui/widgets/XPBar.h"
#include "ui/widgets/timeline/TimelineWindow.h"

namespace Vrumble {
namespace {

class MainMenuTest : public MenuTest {
protected:
    static MainMenuWindow& Menu() { return *Scenes::FindFirst<MainMenuWindow>(); }
    /// Which of the buttons for the next ride's place and mode have something new behind them.
    static std::vector<std::string> News() {
        std::vector<std::string> names;
        // The names come in the order of the scene search, so a check that expects both must not
        // rely on their order.
        for (const MenuButtonBase* button : Scenes::FindAll<MenuButtonBase>())
            if (button->IsAlert() && (button->Name() == "Map" || button->Name() == "Modes"))
                names.push_back(button->Name());
        return names;
    }
    static void FinishMissions(int count) {
        for (int i = 0; i < count; ++i) {
            // The three calls depend on each other: the mission is completed, its completion is
            // allowed, and then the reward is taken and the next mission put in its place. The
            // next turn of the loop works on that new one.
            MissionController::CurrentMission().ForceComplete();
            MissionController::AllowCompleteCurrentMission();
            MissionController::TryGainRewardAndRecreateMission();
        }
    }
};

TEST_F(MainMenuTest, LevelRewardIsPaidOnce) {
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::VrumblePoints, 500);
    Hold(bucks, 0);
    OpenMenu();
    EXPECT_TRUE(Scenes::FindFirst<XPBar>()->IsAlert());
    // Level 1 ends at 200 points, and the bar stays full there while its reward waits, although
    // the player has 500.
    EXPECT_TRUE(Sight::Reads("200 / 200"));
    Press("Level");
    // The timeline counts from zero: 500 of the 800 where level 2 ends. That is why pressing Level
    // 2 pays nothing yet.
    EXPECT_TRUE(Sight::Reads("500 / 800"));
    Press("Level 2");
    EXPECT_EQ(Money::CurrentBucks(), 0);

    Press("Level 1");
    const std::int64_t paid = Money::CurrentBucks();
    EXPECT_GT(paid, 0);
    // Read from the save, not from memory. Level 1 has index 0.
    EXPECT_TRUE(Wealth::Load()->IsTimelineRewardGained(0));
    CollectAll();
    Press("Level 1");
    Press("Back");
    EXPECT_FALSE(Scenes::FindFirst<TimelineWindow>());
    EXPECT_FALSE(Scenes::FindFirst<XPBar>()->IsAlert());
    // With the reward taken, the bar counts within level 2: 500 - 200 = 300 of 800 - 200 = 600.
    EXPECT_TRUE(Sight::Reads("300 / 600"));

    // A menu opened anew must not offer the reward again either.
    OpenMenu();
    Press("Level");
    Press("Level 1");
    EXPECT_EQ(Money::CurrentBucks(), paid);
}

TEST_F(MainMenuTest, TimelineOpensAtTheOldestGiftOrThePlayersLevel) {
    const TimelineSettings& timeline = TimelineSettings::Current();
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::VrumblePoints, 1'000'000);
    // With index 0 taken, the oldest gift left is that of Level 2, far from the end that the
    // points have reached.
    Wealth::Total().OnGainedTimelineReward(0);
    OpenMenu();
    Press("Level");
    EXPECT_TRUE(Sight::Reach("Level 2"));
    // No gifts are left after this, so the player's own level decides where the timeline opens.
    for (int level = 1; level < timeline.RewardCount(); ++level) Wealth::Total().OnGainedTimelineReward(level);
    for (const int level : {timeline.RewardCount(), timeline.RewardCount() / 2, 5}) {
        ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::VrumblePoints, timeline.GetProgressAt(level - 1));
        OpenMenu();
        Press("Level");
        EXPECT_TRUE(Sight::Reach("Level " + std::to_string(level))) << level;
    }
    // The loop ends on level 5, from where at most five drags must lead back to the start.
    for (int drags = 0; drags < 5 && !Sight::Reach("Level 1"); ++drags) {
        Drag(600);
        Release(0.2);
    }
    EXPECT_TRUE(Sight::Reach("Level 1"));
}

TEST_F(MainMenuTest, OnlyAnOpenPlaceCanBeChosenAndItIsSaved) {
    OpenMenu();
    Press("Modes");
    Press("Places tab");
    Press("Suburb");
    EXPECT_TRUE(Sight::Reads("after mission 2"));
    EXPECT_FALSE(Sight::Reach("Select place"));

    // The window stays open meanwhile and must show the place as open without being left.
    FinishMissions(2);
    CollectAll();
    EXPECT_TRUE(Sight::Reads("Suburb"));
    Press("Suburb");
    Press("Select place");
    EXPECT_THAT(SaveLoader::LoadText("Profile.json"), testing::HasSubstr("\"Suburb\""));
    EXPECT_EQ(NavigableWindow::Current(), &Menu());
}

TEST_F(MainMenuTest, StoredChoicesThatDoNotExistGiveWayToTheFirst) {
    Garage::OpenCar("Hovercraft");
    Garage::SetAsLastUsed("Juggernaut", "polka dots");
    // This call comes last, so the unknown car is the last used one, while Juggernaut keeps its
    // unknown skin.
    Garage::SetAsLastUsed("Hovercraft");
    Hold(bucks, 77);
    // Made by hand, so it belongs to none of the lists that the menu offers.
    const std::shared_ptr<GameMode> nowhere(Assets::Create<Survival>("Nowhere"));
    Profile::SetCurrentGamemode(*nowhere);
    Profile::SetCurrentLocation(*nowhere);
    OpenMenu();
    EXPECT_EQ(Centred(), "Juggernaut");
    EXPECT_TRUE(Sight::Reads("Survival"));
    Press("Workshop");
    EXPECT_TRUE(Sight::Reads("In use"));
    Press("Back");
    Press("Modes");
    Press("Places tab");
    Press("Select place");
    EXPECT_EQ(Profile::CurrentLocation(), "Downtown");
    EXPECT_EQ(Profile::CurrentGamemode(), "Survival");
    // Falling back changes the choice alone: the money and the record of the unknown car stay.
    EXPECT_EQ(Money::CurrentBucks(), 77);
    EXPECT_TRUE(Garage::IsCarOpened("Hovercraft"));
}

TEST_F(MainMenuTest, FinishedMissionIsPaidOnceAndKeepsThePlayerUntilItIsShown) {
    MissionController::CurrentMission().ForceComplete();
    MissionController::AllowCompleteCurrentMission();
    // Nothing has taken the reward yet; opening the menu does so and moves on to mission 1.
    OpenMenu();
    EXPECT_TRUE(Wealth::Total().IsMissionRewardGained(0));
    EXPECT_EQ(MissionController::CurrentMission().Number(), 1);
    // Play is called directly, past the button, and must start no loading while the reward waits
    // to be shown.
    Menu().Play();
    Step(5);
    EXPECT_FALSE(Scenes::FindFirst<LoadingService>());
    CollectAll();
    EXPECT_TRUE(Sight::Reach("Play"));
}

TEST_F(MainMenuTest, KeepsOneOfferWindowUntilItIsClosed) {
    OpenMenu();
    const OfferPointer offer = OfferSettings::Current().InstantOffer();
    const Handle<OfferWindow> window = Menu().GetOfferWindow(*offer);
    ASSERT_TRUE(window);
    // While the window exists, asking again gives the same one; once it is closed, a new one is
    // made.
    EXPECT_EQ(Menu().GetOfferWindow(*offer), window.Get());
    window->CloseAndDestroy();
    const OfferWindow* next = Menu().GetOfferWindow(*offer);
    EXPECT_TRUE(next && next != window.Get());
}

TEST_F(MainMenuTest, FinishedAdvertRentsALockedCarAndTheFuelForIt) {
    OpenMenu();
    Centre("Stag");
    // A skipped advert gives nothing, so no ride may start.
    Showroom().HandleResult(ShowResult::Skipped);
    Step(5);
    EXPECT_FALSE(Scenes::FindFirst<LoadingService>());

    Fuel& fuel = Wealth::Total().GetFuel();
    // The tank is emptied first, so the fuel found below can only come from the advert. The limit
    // of 100 keeps the loop from running for ever.
    for (int ride = 0; ride < 100 && fuel.IsEnoughToRide(); ++ride) fuel.TrySpendForRide();
    Showroom().HandleResult(ShowResult::Finished);
    EXPECT_TRUE(fuel.IsEnoughToRide());
    EXPECT_EQ(Wealth::Total().GetGarage().LastUsedCar(), "Stag");
    // The car is lent for the ride and stays locked.
    EXPECT_FALSE(Garage::IsCarOpened("Stag"));
}

TEST_F(MainMenuTest, TwoQuickBackPressesQuitFromTheMenuAlone) {
    OpenMenu();
    // The first press closes the dialog or window, so the second is only the first one in the menu
    // itself and must not quit.
    for (const bool isDialog : {true, false}) {
        isDialog ? Menu().ShowDialog("?") : Press("Modes");
        for (int press = 0; press < 2; ++press) {
            InputQueue::TapKey(Key::Escape);
            StepSeconds(0.2);
        }
        EXPECT_TRUE(Sight::Reach("Play"));
        EXPECT_FALSE(Application::IsQuitRequested());
        // Long enough for the last press to be forgotten before the next round.
        StepSeconds(1);
    }
    // Each press is judged by the time since the one before: 1.1 seconds is too long, 0.8 is short
    // enough. The pause in a row therefore decides about the row after it.
    for (const auto& [pause, quits] : {std::pair(1.1, false), {0.8, false}, {0.1, true}}) {
        InputQueue::TapKey(Key::Escape);
        StepSeconds(pause);
        EXPECT_EQ(Application::IsQuitRequested(), quits);
    }
}

TEST_F(MainMenuTest, DockEntryMakesItsWindowOnce) {
    OpenMenu();
    WindowInfo entry;
    entry.name = LocalizableString("setup.story");
    entry.window = SimpleWindow::LoadFromResources<StoryModeWindow>();
    Menu().AddButton(entry);
    Step();
    for (int visit = 0; visit < 2; ++visit) {
        // The button is found by the same text that was given as the entry's name.
        Press("setup.story");
        EXPECT_EQ(NavigableWindow::Current(), Scenes::FindFirst<StoryModeWindow>());
        Press("Home");
    }
    EXPECT_EQ(Scenes::FindAll<StoryModeWindow>().size(), 1u);
}

TEST_F(MainMenuTest, EachNewPlaceAndModeCallsForALook) {
    OpenMenu();
    EXPECT_THAT(News(), testing::UnorderedElementsAre("Map", "Modes"));
    // Looking behind both buttons clears their marks, and the menu opened next must still know it.
    for (const char* button : {"Map", "Back", "Modes", "Back"}) Press(button);
    OpenMenu();
    EXPECT_THAT(News(), testing::IsEmpty());

    // Two missions open a new place, as Suburb shows above; two more bring a new mode. Looking at
    // the map then clears just its own mark.
    FinishMissions(2);
    EXPECT_THAT(News(), testing::ElementsAre("Map"));
    FinishMissions(2);
    CollectAll();
    Press("Map");
    Press("Back");
    EXPECT_THAT(News(), testing::ElementsAre("Modes"));
}

TEST_F(MainMenuTest, PlaceAndModeLeadToTheStoryWhileThatGoesOn) {
    // The group is set before the menu opens, which then leads both buttons to one shared story
    // window.
    ABSeparator::SetGroup(ABTestNames::ab_008_custom_missions, AbGroup(1, true));
    OpenMenu();
    EXPECT_THAT(News(), testing::IsEmpty());
    for (const char* button : {"Map", "Modes"}) {
        Press(button);
        ASSERT_TRUE(dynamic_cast<StoryModeWindow*>(NavigableWindow::Current()));
        Press("Back");
    }
    EXPECT_EQ(Scenes::FindAll<StoryModeWindow>().size(), 1u);
    EXPECT_TRUE(Sight::Reads("Story"));
}

TEST_F(MainMenuTest, StoryMapFillsTheRoadSinceTheLastLook) {
    using enum LevelState;
    std::vector<LevelState> states;
    for (const StoryLevelData& level : StoryModeWindow::GenerateLevelData(5, 1, 4))
        states.push_back(level.LevelShowState);
    // Of five levels, one is passed and the second is current; levels up to the fourth are open
    // and the last has no state.
    EXPECT_THAT(states, testing::ElementsAre(Completed, Current, Opened, Opened, None));

    FinishMissions(3);
    OpenMenu();
    StoryModeWindow* map = nullptr;
    const auto open = [&] {
        // Each call makes a new window, and the lambda below measures the latest one.
        map = SimpleWindow::LoadAndCreate<StoryModeWindow>(*Menu().GetTransform().Parent());
        map->Show();
    };
    const auto filled = [&] {
        float dashes = 0;
        for (const SpriteImage* image : map->Owner().GetAllInChildren<SpriteImage>())
            if (image->Name() == "Lit") dashes += image->FillAmount();
        // Four lit dashes make one link, so three passed levels give 12 / 4 = 3.
        return dashes / 4;
    };
    open();
    EXPECT_NEAR(filled(), 3, 0.05f) << "the levels that were passed before the first look";
    map->Hide();
    // Pretends that the last look showed one link, so the next two have to fill before the
    // player's eyes.
    CustomPrefs::SetInt(StoryModeWindow::showDataKey, 1);
    open();
    // The road grows by half a link a second: 1.5 seconds add 0.75, and the step from 2.5 stops at
    // 3 instead of 3.25.
    for (const float links : {1.f, 1.75f, 2.5f, 3.f, 3.f}) {
        EXPECT_NEAR(filled(), links, 0.05f);
        StepSeconds(1.5);
    }
    EXPECT_EQ(CustomPrefs::GetInt(StoryModeWindow::showDataKey), 3);
}

}  // namespace

}  // namespace Vrumble
