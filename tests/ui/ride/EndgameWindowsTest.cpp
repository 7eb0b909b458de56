/*
 * Reports crashes to EndgameWindows and checks whether the player gets another car, the ride ends,
 * or a window has to be answered first. Crash hands over two callbacks that note "revive" or
 * "end", and Decisions() returns and empties those notes, so an expectation sees just what came
 * since the last look. The windows remember what the ride has already been given, so the order of
 * crashes within a test matters.
 */
#include <gmock/gmock.h>

#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbWrappers.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "economy/offers/OfferConditions.h"
#include "engine/assets/Assets.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/controls/Button.h"
#include "ride/modes/Deathmatch.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/ride/end/EndgameWindows.h"
#include "ui/ride/end/FirstDeathWindow.h"
#include "ui/ride/end/IncreaseVrumblePointsWindow.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;
using testing::ElementsAre;

class EndgameWindowsTest : public UiTest {
protected:
    EndgameWindowsTest() {
        ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup(0, true));  // who get the offer
        Learn(TutorialSystem::TutorialStep::End);
        Step();
    }

    static void Learn(TutorialSystem::TutorialStep step) { Profile::SetTutorialStep(int(step)); }
    // The number is the total of deaths with this one included; it is set, not added, and has to
    // stand before the crash is reported. A callback may run within this call or later, when a
    // window closes.
    void Crash(int times) {
        Score::Total().SetStats(ScoreType::Die, times);
        windows.OnPlayerCarDestroyed([this] { decisions.push_back("revive"); }, [this] { decisions.push_back("end"); });
    }
    void Press(Button& button) {
        button.Click();
        StepSeconds(0.2);
    }
    std::vector<std::string> Decisions() { return std::exchange(decisions, {}); }

    EndgameWindows& windows =
        *Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/Windows"), &canvas)->Get<EndgameWindows>();
    // Found through windows, so it has to be declared after it.
    IncreaseVrumblePointsWindow& offer = *windows.GetInChildren<IncreaseVrumblePointsWindow>(true);
    std::vector<std::string> decisions;
};

TEST_F(EndgameWindowsTest, GiveOneMoreCarInEachRideButNoneAfterTheFirstCrashOfAll) {
    Crash(1);
    EXPECT_THAT(Decisions(), ElementsAre("end"));
    Crash(2);
    EXPECT_THAT(Decisions(), ElementsAre("revive"));
    // The ride's one car was given at the second crash.
    Crash(3);
    EXPECT_THAT(Decisions(), ElementsAre("end"));
}

TEST_F(EndgameWindowsTest, TakeTheFirstCrashInADeathmatchAsTheFirstOfAll) {
    Assets::Create<Deathmatch>("Deathmatch")->Init();
    // Five deaths in total, but the first in this mode ends the ride as Crash(1) does elsewhere,
    // and the next one revives.
    Crash(5);
    EXPECT_THAT(Decisions(), ElementsAre("end"));
    EXPECT_TRUE(OfferConditions::ShouldShow_AfterCrashOffer);
    Crash(6);
    EXPECT_THAT(Decisions(), ElementsAre("revive"));
    // The current mode is reached statically and isn't part of the fixture, so it is put back by
    // hand.
    GameMode::ResetCurrent();
}

TEST_F(EndgameWindowsTest, GiveNoCarToWhoCannotSteerYet) {
    Learn(TutorialSystem::TutorialStep::Handling);
    Crash(2);
    EXPECT_THAT(Decisions(), ElementsAre("end"));
}

TEST_F(EndgameWindowsTest, CanLetTheFirstCrashBeTakenBack) {
    AbWrappers::tutorial::EnableSecondChance = true;
    Crash(1);
    EXPECT_THAT(Decisions(), ElementsAre());
    EXPECT_EQ(Time::Scale(), 0);
    Press(*windows.GetInChildren<FirstDeathWindow>()->OkButton());
    EXPECT_THAT(Decisions(), ElementsAre("revive"));
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(windows.GetInChildren<FirstDeathWindow>(true));
    // The second chance counts as the ride's one car: this crash would otherwise revive, as in the
    // first test.
    Crash(2);
    EXPECT_THAT(Decisions(), ElementsAre("end"));
}

TEST_F(EndgameWindowsTest, OfferMorePointsForAWeakRide) {
    // Uses up the free car, so that the crashes below lead to the offer or straight to the end.
    Crash(2);
    Decisions();
    // The value is points times coefficient: 7000 * 1.7 = 11,900. Both limits, 1000 and 15000,
    // still get an offer, while one point beyond either gets none.
    const struct {
        int points;
        const char *value, *coefficient;  ///< null: no offer
    } cases[] = {{999, {}, {}},
                 {1000, "2,000", "X2"},
                 {7000, "11,900", "X1.7"},
                 {12000, "18,000", "X1.5"},
                 {15000, "22,500", "X1.5"},
                 {15001, {}, {}}};
    for (const auto& [points, value, coefficient] : cases) {
        Score::CurrentGame().SetStats(ScoreType::VrumblePoints, points);
        Crash(3);
        ASSERT_EQ(offer.IsShowing(), value != nullptr) << points;
        if (value) {
            EXPECT_THAT(Decisions(), ElementsAre());
            const std::vector<TextGUI*> texts = offer.Owner().GetAllInChildren<TextGUI>();
            EXPECT_THAT(texts, Contains(testing::Property(&TextGUI::GetText, value)));
            EXPECT_THAT(texts, Contains(testing::Property(&TextGUI::GetText, coefficient)));
            // Closing the offer unanswered is what ends the ride; until then neither callback has
            // run.
            InputQueue::TapKey(Key::Escape);
            Step(2);
        }
        EXPECT_THAT(Decisions(), ElementsAre("end")) << points;
    }
    InputQueue::TapKey(Key::Escape);
    Step(2);
    EXPECT_THAT(Decisions(), ElementsAre()) << "nothing is left to close";
}

TEST_F(EndgameWindowsTest, AdvertBringsThePointsOnce) {
    Crash(2);
    Decisions();
    Score::CurrentGame().SetStats(ScoreType::VrumblePoints, 7000);
    Crash(3);
    for (Button* button : offer.Owner().GetAllInChildren<Button>())
        if (button->Name() == "Watch") {
            // Clicked here and again in Press with no frame between, yet 7000 may grow to 11,900
            // just once.
            button->Click();
            Press(*button);
        }
    EXPECT_EQ(Score::CurrentGame().VrumblePoints(), 11900);
    EXPECT_EQ(Score::UnsentPoints(), 0);
    EXPECT_FALSE(offer.IsShowing());
    EXPECT_THAT(Decisions(), ElementsAre("end"));
}

}  // namespace
}  // namespace Vrumble
