#include <gmock/gmock.h>

#include <map>

#include "core/commands/GlobalCommands.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiTest.h"
#include "ride/GamemodeSettings.h"
#include "ride/modes/Survival.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/ride/hud/SurvivalUI.h"
#include "ui/ride/notices/TimedNotification.h"
#include "ui/ride/notices/TimedNotificationDispatcher.h"

namespace Vrumble {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class HudTest : public UiTest {
protected:
    HudTest() {
        mode.Init();
        display.Init(mode);
    }

    /// From left to right.
    std::vector<std::string> Shown() {
        std::map<float, std::string> titles;
        for (TimedNotification* view : canvas.Owner().GetAllInChildren<TimedNotification>(true))
            if (ViewExtensions::IsVisible(*view))
                titles[view->GetRectTransform().AnchoredPosition().x] = view->GetText();
        std::vector<std::string> row;
        for (const auto& [x, title] : titles) row.push_back(title);
        return row;
    }

    Survival& mode = *Assets::Copy(*GamemodeSettings::Current().Find<Survival>());
    SurvivalUI& display =
        *Instantiate(*Assets::Load<SceneObject>("Prefabs/Game Modes/UI/Survival"), &canvas)->Get<SurvivalUI>();
};

TEST_F(HudTest, NoticesShareTheirRoomAndGoInTime) {
    GlobalCommands::ShowTimer().Execute(0, "Boss");
    GlobalCommands::ShowTimer().Execute(3, "Shield!");
    EXPECT_THAT(Shown(), ElementsAre("Boss", "Shield!"));
    Time::SetScale(0);
    StepSeconds(4);
    EXPECT_THAT(Shown(), ElementsAre("Boss", "Shield!"));
    Time::SetScale(1);
    StepSeconds(2.9);
    EXPECT_THAT(Shown(), ElementsAre("Boss", "Shield!"));
    StepSeconds(0.3);
    EXPECT_THAT(Shown(), ElementsAre("Boss")) << "without a time it stays";

    GlobalCommands::ShowNotice().Execute("Repair!");
    GlobalCommands::ShowNotice().Execute("Boss");
    EXPECT_THAT(Shown(), ElementsAre("Repair!", "Boss")) << "the same again replaces it";
    GlobalCommands::ShowNotice().Execute("Ghost!");
    EXPECT_THAT(Shown(), ElementsAre("Boss", "Ghost!")) << "there is room for two";

    mode.GameOver();
    EXPECT_THAT(Shown(), IsEmpty());
}

TEST_F(HudTest, CommandsEndWithTheDisplay) {
    EXPECT_TRUE(GlobalCommands::ShowTimer().HasExecutor());
    Destroy(&display.Owner());
    Step();
    EXPECT_FALSE(GlobalCommands::ShowTimer().HasExecutor());
    EXPECT_FALSE(GlobalCommands::ShowItem().HasExecutor());
}

TEST_F(HudTest, ATipThatIsMissingGivesTheTimeBack) {
    bool isOver = false;
    display.CreateAndShowWeaponTip(canvas, [&] { isOver = true; });
    EXPECT_TRUE(isOver);
}

}  // namespace
}  // namespace Vrumble
