/*
 * Drives the handling lesson with a fake touch input and checks when it shows, which side it asks
 * for, when it stops the ride and when it ends. The fixture puts the profile at the Handling step,
 * hides the hint and writes its three events into one string, so comparing that string checks both
 * their order and their number. Each test then starts the mode, holds sides for a set time and
 * reads the hint and the tutorial's state.
 */
#include "ui/ride/tutorial/HandlingHint.h"

#include <gmock/gmock.h>

#include "app/abtests/AbWrappers.h"
#include "engine/assets/Assets.h"
#include "engine/ui/UiTest.h"
#include "ride/GamemodeSettings.h"
#include "ride/modes/Survival.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/views/ViewExtensions.h"
#include "vehicles/driving/TouchInput.h"

namespace Vrumble::TutorialSystem {
namespace {

/// A thumb on each side of the screen.
struct Thumbs final : IInput {
    const char* InputName() const override { return "Thumbs"; }
    bool IsDoubleSideTouch() const override { return left && right; }
    // Right alone gives 1 and left alone -1. Both together give 0, just as no touch does, so only
    // IsDoubleSideTouch() tells those two apart.
    float GetMainAxis() const override { return float(right) - float(left); }
    bool left = false, right = false;
};

class HandlingHintTest : public UiTest {
protected:
    HandlingHintTest() {
        Profile::SetTutorialStep(int(TutorialStep::Handling));
        TouchInput::OverrideInput(thumbs);
        mode.Init();
        ViewExtensions::Hide(&hint);
        hint.MessageShowed().Subscribe([this] { notes += "message "; }).KeepForever();
        hint.ContinueButtonClicked().Subscribe([this] { notes += "continue "; }).KeepForever();
        hint.AllHintsDeactivated().Subscribe([this] { notes += "done "; }).KeepForever();
        Step();
    }
    ~HandlingHintTest() override { TouchInput::OverrideWithDefault(); }

    // Ends with 0.1 s without touch, so two calls in a row are two separate turns.
    void Hold(bool left, bool right, double seconds) {
        thumbs.left = left;
        thumbs.right = right;
        StepSeconds(seconds);
        thumbs.left = thumbs.right = false;
        StepSeconds(0.1);
    }
    bool IsAsked(const char* side) const {
        return hint.GetTransform().Find(std::string("Lesson/") + side)->Owner().IsActive();
    }

    // Never deleted, so the object handed to TouchInput outlives each fixture. The tests share its
    // flags, and Hold() leaves them false.
    static inline auto& thumbs = *new Thumbs();
    Survival& mode = *Assets::Copy(*GamemodeSettings::Current().Find<Survival>());
    HandlingHint& hint =
        *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/HandlingHint"), &canvas)->Get<HandlingHint>();
    std::string notes;
};

TEST_F(HandlingHintTest, EndsWhenThePlayerHasSteeredBothWays) {
    Hold(true, false, 3);
    EXPECT_TRUE(IsAsked("Left")) << "the ride hasn't begun";
    EXPECT_FALSE(ViewExtensions::IsVisible(hint));

    mode.Start();
    Hold(false, true, 1);
    EXPECT_TRUE(ViewExtensions::IsVisible(hint));
    EXPECT_TRUE(IsAsked("Right"));
    // One second was too little; with this one the turns to the right add up to 2 s.
    Hold(false, true, 1);
    EXPECT_FALSE(IsAsked("Right")) << "several turns count together";
    EXPECT_TRUE(IsAsked("Left"));
    EXPECT_EQ(Tutorial::CurrentStep(), TutorialStep::Handling);
    Hold(true, false, 2);
    EXPECT_EQ(notes, "done ");
    EXPECT_FALSE(ViewExtensions::IsVisible(hint));
    EXPECT_TRUE(Tutorial::Completed());
}

TEST_F(HandlingHintTest, StopsTheRideUntilThePlayerDrivesBackWhereThatIsTaught) {
    AbWrappers::tutorial::EnableRearMove = true;
    mode.Start();
    Hold(false, true, 2);
    Hold(true, false, 2);
    EXPECT_EQ(Tutorial::CurrentStep(), TutorialStep::RearMove);
    EXPECT_EQ(notes, "message ");
    EXPECT_EQ(Time::Scale(), 0);
    EXPECT_TRUE(IsAsked("Back"));

    // The touch is noticed although the time scale is 0: 0.3 s on both sides lets the ride go on,
    // and the 0.5 s below complete the lesson.
    Hold(true, true, 0.3);
    EXPECT_EQ(notes, "message continue ");
    EXPECT_EQ(Time::Scale(), 1);
    EXPECT_FALSE(IsAsked("Back"));
    Hold(true, true, 0.5);
    EXPECT_EQ(notes, "message continue done ");
    EXPECT_TRUE(Tutorial::Completed());
}

TEST_F(HandlingHintTest, ALessonThatACrashCutsOffStaysDue) {
    mode.Start();
    Hold(false, true, 1);
    mode.GameOver();
    StepSeconds(1);
    EXPECT_FALSE(ViewExtensions::IsVisible(hint));
    EXPECT_EQ(notes, "");
    EXPECT_TRUE(Tutorial::Flags::Show::HandlingHint());
}

}  // namespace
}  // namespace Vrumble::TutorialSystem
