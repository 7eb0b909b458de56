/*
 * Lays the player's progress out along a road. OnCreate sets the markers and fills the links
 * already seen, then OnShow animates the links gained since and stores the new progress. Both read
 * the value under showDataKey, so OnCreate has to read it before OnShow overwrites it.
 */
#include "ui/menu/story/StoryModeWindow.h"

#include <algorithm>
#include <cstddef>

#include "core/storage/CustomPrefs.h"
#include "core/storage/Zip.h"
#include "ride/StoryModeSettings.h"
#include "ride/modes/Story.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "ui/menu/story/StoryLevelLink.h"

namespace Vrumble {

DEFINE_TYPE(StoryModeWindow, BASES(NavigableWindow) FIELDS(levelViews, links))

std::vector<StoryLevelData> StoryModeWindow::GenerateLevelData(int count, int currentLevel, int levelsCount) {
    std::vector<StoryLevelData> levels(count);
    // With count 5, levelsCount 4 and currentLevel 1, the markers become Completed, Current,
    // Opened, Opened and None.
    for (int i = 0; i < std::min(count, levelsCount); ++i)
        levels[i] = {i < currentLevel    ? LevelState::Completed
                     : i == currentLevel ? LevelState::Current
                                         : LevelState::Opened,
                     i + 1};
    return levels;
}

void StoryModeWindow::OnCreate() {
    const int current = MissionController::CurrentMission().Number();
    const auto levels = GenerateLevelData(int(levelViews.size()), current, StoryModeSettings::Current().LevelsCount());
    for (std::size_t i = 0; i < levels.size(); ++i) levelViews[i]->Assign(levels[i]);

    // Whoever opens the map for the first time finds the road behind him filled.
    const int lastShown = CustomPrefs::GetInt(showDataKey, current);
    for (int i = 0; i < int(links.size()); ++i) i < lastShown ? links[i]->Show() : links[i]->Hide();
}

void StoryModeWindow::OnShow() {
    const int lastShown = CustomPrefs::GetInt(showDataKey, -1);
    const int current = MissionController::CurrentMission().Number();
    // With 2 stored and 4 current, links 2 and 3 are animated. Without a stored value OnCreate has
    // already filled the road up to the current level.
    if (lastShown >= 0) Run(AnimateLinks(this, lastShown, std::min(current, int(links.size()))));
    CustomPrefs::SetInt(showDataKey, current);
}

Routine StoryModeWindow::AnimateLinks(Handle<StoryModeWindow> window, int first, int end) {
    for (int i = first; i < end; ++i) co_await Finish(StoryLevelLink::ShowAnimated(window->links[i]));
}

}  // namespace Vrumble
