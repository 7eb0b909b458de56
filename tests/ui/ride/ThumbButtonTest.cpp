/*
 * Presses the thumb button and checks its buzz, its flash and that the finger on it isn't taken
 * for steering. The buzz is read from the record of service calls, and steering from the static
 * TouchInput, which has to be asked once before it follows touches.
 */
#include <gmock/gmock.h>

#include "Sight.h"
#include "core/Vrumble.h"
#include "engine/assets/Assets.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/controls/Button.h"
#include "vehicles/driving/TouchInput.h"

namespace Vrumble {
namespace {

using ThumbButtonTest = UiTest;

TEST_F(ThumbButtonTest, BuzzesAndFlashesWhenPressed) {
    SceneObject& button = *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/Kit/ThumbButton"), &canvas);
    Step();
    const SpriteImage& toy = *button.GetInChildren<SpriteImage>();
    const Color usual = toy.GetColor();
    button.Get<Button>()->Click();
    EXPECT_THAT(Files::Read(Services::CallRecord::File()).value_or(""), testing::HasSubstr("Vibrator"));

    bool hasFlashed = false;
    // The flash may come in whichever of the 60 frames, but has to be over by the last.
    for (int frame = 0; frame < 60; ++frame) {
        Step();
        hasFlashed |= toy.GetColor() != usual;
    }
    EXPECT_TRUE(hasFlashed);
    EXPECT_EQ(toy.GetColor(), usual);
}

TEST_F(ThumbButtonTest, ThumbOnItDoesNotSteerAlsoWhenThePressHidesIt) {
    SceneObject& button = *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/Kit/ThumbButton"), &canvas);
    const Handle<Button> used = button.Get<Button>();
    // Hides the button during its own click, while the finger is still down: the touch then rests
    // on something no longer there.
    used->Clicked().Add([used] { used->Owner().SetActive(false); }).KeepForever();
    TouchInput::Steer();  // begins to watch
    Step();
    InputQueue::BeginTouch(1, Sight::MiddleOf(used->GetRectTransform()));
    Step();
    EXPECT_FALSE(button.IsActiveSelf());
    EXPECT_EQ(TouchInput::Steer(), 0);
    // The first finger hasn't been lifted. The second, at the left edge, has to steer as if it
    // were alone: fully left and not backward.
    InputQueue::BeginTouch(2, {1, 1});
    Step();
    EXPECT_EQ(TouchInput::Steer(), -1);
    EXPECT_FALSE(TouchInput::BackwardMove());
}

}  // namespace
}  // namespace Vrumble
