/*
 * Checks the notices and the weapon tip of SurvivalUI. The notices are asked for through
 * GlobalCommands, which the display serves from its Init until it is destroyed; Shown() then reads
 * the visible titles in their order on screen. The last test builds displays from templates of its
 * own, to see that a tip which can't be shown doesn't hold up the game.
 */
#include <gmock/gmock.h>

#include <map>

#include "TemplatesTest.h"
#include "core/commands/GlobalCommands.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Canvas.h"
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

    /// The titles from left to right.
    std::vector<std::string> Shown() {
        // The map sorts by horizontal place, whatever the order of the views in the scene.
        std::map<float, std::string> titles;
        for (TimedNotification* view : canvas.Owner().GetAllInChildren<TimedNotification>(true))
            if (ViewExtensions::IsVisible(*view))
                titles[view->GetRectTransform().AnchoredPosition().x] = view->GetText();
        std::vector<std::string> row;
        for (const auto& [x, title] : titles) row.push_back(title);
        return row;
    }

    // A copy, so that playing and ending the mode doesn't change the one in the settings.
    Survival& mode = *Assets::Copy(*GamemodeSettings::Current().Find<Survival>());
    SurvivalUI& display =
        *Instantiate(*Assets::Load<SceneObject>("Prefabs/Game Modes/UI/Survival"), &canvas)->Get<SurvivalUI>();
};

TEST_F(HudTest, NoticesShareTheirRoomAndGoInTime) {
    // A time of 0 means that the notice has no end of its own.
    GlobalCommands::ShowTimer().Execute(0, "Boss");
    GlobalCommands::ShowTimer().Execute(3, "Shield!");
    EXPECT_THAT(Shown(), ElementsAre("Boss", "Shield!"));
    Time::SetScale(0);
    // Notices count game time: four seconds with the time stopped take nothing off the three.
    // Afterwards 2.9 seconds are too few and 3.2 enough.
    StepSeconds(4);
    EXPECT_THAT(Shown(), ElementsAre("Boss", "Shield!"));
    Time::SetScale(1);
    StepSeconds(2.9);
    EXPECT_THAT(Shown(), ElementsAre("Boss", "Shield!"));
    StepSeconds(0.3);
    EXPECT_THAT(Shown(), ElementsAre("Boss")) << "without a time it stays";

    GlobalCommands::ShowNotice().Execute("Repair!");
    // The Boss on show goes and the new one joins at the end of the row.
    GlobalCommands::ShowNotice().Execute("Boss");
    EXPECT_THAT(Shown(), ElementsAre("Repair!", "Boss")) << "the same again replaces it";
    // With two already there, the older one, "Repair!", gives way.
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

using HudTemplatesTest = TemplatesTest;

TEST_F(HudTemplatesTest, ATipThatCannotBeShownGivesTheTimeBack) {
    WriteTemplate("Unclosable", R"({ "components": [{ "type": "RectTransform" }]})");
    // The stream is a temporary and closes at the end of this statement, so the whole file is on
    // disk before it is read.
    std::ofstream(resources / "Prefabs/Broken.json") << "{ nonsense }";
    // Three ways to fail: no tip at all, a file that can't be parsed, and a tip that has nothing
    // to close it with. Each has to call back, or the ride would wait for good.
    for (const char* tip :
         {"", R"(, "weaponTipMessage": "@Prefabs/Broken")", R"(, "weaponTipMessage": "@Prefabs/Unclosable")"}) {
        SCOPED_TRACE(tip);
        auto& display = Make<SurvivalUI>(std::string(R"({ "components": [{ "type": "SurvivalUI")") + tip + "}]}");
        bool isOver = false;
        display.CreateAndShowWeaponTip(canvas, [&] { isOver = true; });
        Step(3);
        EXPECT_TRUE(isOver);
    }
}

}  // namespace
}  // namespace Vrumble
