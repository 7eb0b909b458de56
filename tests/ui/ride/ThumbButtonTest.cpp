#include <gmock/gmock.h>

#include "core/Vrumble.h"
#include "engine/assets/Assets.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/controls/Button.h"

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
    for (int frame = 0; frame < 60; ++frame) {
        Step();
        hasFlashed |= toy.GetColor() != usual;
    }
    EXPECT_TRUE(hasFlashed);
    EXPECT_EQ(toy.GetColor(), usual);
}

}  // namespace
}  // namespace Vrumble
