/*
 * Steps that the menu's tours share. BeginPastTutorial writes the state of an experienced player
 * and belongs before the menu loads. WaitForMenuScene then waits until the main window is there
 * and stays in front, which PressInMenu relies on when it looks for a button by name and taps it.
 */
#pragma once

#include <cstdint>
#include <string>

#include "Player.h"
#include "Sight.h"
#include "app/loading/LoadingService.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "core/storage/CustomPrefs.h"
#include "economy/wallet/Wealth.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Console.h"
#include "engine/scene/Scenes.h"
#include "scoring/missions/MissionUserData.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/MainMenuWindow.h"

namespace Vrumble {

/// A player past the tutorial and so many missions, who has seen the tips.
inline void BeginPastTutorial(int missions = 0) {
    Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::Die, 2);
    for (const char* tip : {"Tutorial.WeaponTip", "Tutorial.PowerupTip"}) CustomPrefs::SetBool(tip, false);
    // The count is narrowed to 16 bits, so it must not go above 32767.
    MissionUserData::Save(MissionUserData(SplitedInt32(std::int16_t(missions))));
    for (int mission = 0; mission < missions; ++mission) Wealth::Total().OnGainedMissionReward(mission);
}

inline void WaitForMenuScene(Player& player) {
    // Gives up after 600 waits of 0.05, which is 30 seconds.
    for (int i = 0; i < 600 && (!Scenes::FindFirst<MainMenuWindow>() || Scenes::FindFirst<LoadingService>()); ++i)
        player.Wait(0.05);
    // Some windows open by themselves, one after the other.
    for (int quiet = 0; quiet < 2; ++quiet) {
        player.Wait(0.3);
        if (NavigableWindow::Current() == NavigableWindow::Main()) continue;
        NavigableWindow::OpenHomeWindow();
        // The loop's ++ turns this into 0, so the count starts again after each window that had to
        // be closed. It ends when two looks in a row, 0.3 seconds apart, find the main window in
        // front.
        quiet = -1;
    }
}

/// A button that no finger can reach is an error.
inline void PressInMenu(Player& player, const std::string& name, double wait = 0.35) {
    // The game runs on by a frame each time the callback is called, so a button that is still on
    // its way can arrive.
    const auto place = Sight::Await(name, [&] { player.Wait(1.0 / 60); });
    if (!place) return Console::Error(name + " can't be pressed");
    InputQueue::Tap(*place);
    player.Wait(wait);
}

}  // namespace Vrumble
