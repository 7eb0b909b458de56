/*
 * Plays the settings and support windows from the menu, once for pictures and once to wipe the
 * player's data. Both tours start with BeginInMenu and type commands through EnterCommand, which
 * needs the support form to be open. The first walks a closed round of windows for each language
 * and screen; the second ends the game and then looks at the files left on the disk.
 */
#include <filesystem>
#include <string>
#include <utility>

#include "MenuSteps.h"
#include "Player.h"
#include "Tour.h"
#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/names/Literals.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/SystemLanguage.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

namespace {

// The progress is set before the wait for the menu's scene, so that the menu starts from it.
void BeginInMenu(Player& player) {
    Profile::SetTutorialStep(int(Tutorial::Step::End));
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::Die, 2);
    WaitForMenuScene(player);
    player.Wait(0.5);
}

/// Enters the command in the support form.
void EnterCommand(Player& player, const std::string& line) {
    // The tap gives the text field the focus; without it the typed text would have nowhere to go.
    player.Wait(0.2).Tap(0.5f, 0.5f).Wait(0.2);
    InputQueue::Type(line);
    player.Wait(0.2);
    PressInMenu(player, "Send");
}

void PlaySettingsWindows(Player& player) {
    PlatformConditioned::OnDevObjAppears();
    BeginInMenu(player);
    for (const auto language : {SystemLanguage::English, SystemLanguage::Russian}) {
        // Loads the menu again after the change, so that its windows are built in the new
        // language.
        player.SetLanguage(language).SwitchTo(Literals::SCENE::MENU.index).Wait(0.5);
        WaitForMenuScene(player);
        // The shapes are 16:9, 20:9 and 4:3.
        for (const auto& [width, height] : {std::pair(1280, 720), {1600, 720}, {1280, 960}}) {
            player.SetScreen(width, height).Wait(0.5);
            const std::string ending = Format("-{0}-{1}x{2}", language, width, height);
            // Presses the buttons in turn, then takes one picture. An empty list takes what is on
            // the screen already.
            const auto show = [&](std::initializer_list<const char*> buttons, const std::string& name) {
                for (const char* button : buttons) PressInMenu(player, button, 0.6);
                player.Picture(name + ending);
            };
            show({"Settings"}, "settings");
            show({"Boxes"}, "boxes");
            show({"Back", "Developer", "Export settings"}, "developer");
            show({"Back", "Support"}, "support");
            EnterCommand(player, "~/info ab");
            show({}, "console");
            show({"Home", "Player"}, "profile");
            show({"Avatar"}, "avatars");
            // Ends at home, where the next screen's round begins with Settings.
            show({"Avatar 4", "Select", "Home"}, "menu");
        }
    }
}

void PlayResetAll(Player& player) {
    BeginInMenu(player);
    PressInMenu(player, "Settings");
    PressInMenu(player, "Support");
    // The code comes from the private settings and is entered before the reset.
    EnterCommand(player, "~/ssu " + PrivateSettings::Get("DeveloperAccessCode").Reveal());
    EnterCommand(player, "~/resetall CONFIRM");
    player.Wait(1);
    if (!Application::IsQuitRequested()) Console::Error("the game goes on");
    // The game has to end before the files are looked at, because one that is written on the way
    // out would be left as well.
    player.Finish();
    for (const char* file : {"Profile.json", "Score.json", "Wealth.json", "MissionUserData.json", "QuestData.json"})
        if (std::filesystem::exists(Files::DataFolder() / file)) Console::Error(Format("{0} is left", file));
}

const Tour settingsWindowsTour("settings-windows", PlaySettingsWindows);
const Tour resetAllTour("reset-all", PlayResetAll);

}  // namespace

}  // namespace Vrumble
