/*
 * Looks modes up by asset name and decides which one is played. The current mode is that of the
 * running ride, else the next one: the story's mode if the tutorial has got far enough and the
 * current mission is a story level, else the player's stored choice. A stored name that no mode
 * has falls back to the first mode, whereas the unlock check takes exact names only.
 */
#include "ride/GamemodeSettings.h"

#include <algorithm>

#include "app/profile/Profile.h"
#include "ride/StoryModeSettings.h"
#include "scoring/sheets/RideStats.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"

namespace Vrumble {

DEFINE_TYPE(GamemodeSettings, BASES(ScriptableSettings<GamemodeSettings>) FIELDS(modes))

GameMode* GamemodeSettings::FindExactly(const std::string& name) const {
    for (GameMode* mode : modes)
        if (mode && mode->Name() == name) return mode;
    return nullptr;
}

GameMode* GamemodeSettings::Find(const std::string& name) const {
    if (GameMode* mode = FindExactly(name)) return mode;
    return modes.empty() ? nullptr : modes.front().Get();
}

// Goes by the exact lookup, since `Find` would answer for an unknown name with the first mode's
// lock.
bool GamemodeSettings::IsUnlockedMode(const std::string& name) const {
    const GameMode* mode = FindExactly(name);
    return mode && mode->IsUnlocked();
}

bool GamemodeSettings::HasUnplayedMode() const {
    const std::vector<std::string> played = ScoreSystem::Score::GetRideStats().GetAllPlayedModes_Undistincted();
    return std::ranges::any_of(modes, [&](const GameMode* mode) {
        // A locked mode doesn't count, even if it was never played.
        return mode && std::ranges::find(played, mode->Name()) == played.end() && mode->IsUnlocked();
    });
}

GameMode* GamemodeSettings::GetCurrentMode() const {
    GameMode* running = GameMode::Current();
    return running ? running : GetNextMode();
}

GameMode* GamemodeSettings::GetNextMode() const {
    const StoryModeSettings& story = StoryModeSettings::Current();
    if (Tutorial::CurrentStep() >= Tutorial::Step::Play && story.HasRelevantLocation()) return story.Mode();
    return Find(Profile::CurrentGamemode());
}

std::optional<std::string> GamemodeSettings::CurrentModeName() {
    const GameMode* mode = Current().GetCurrentMode();
    return mode ? std::optional(mode->Name()) : std::nullopt;
}

std::vector<std::string> GamemodeSettings::GetNames() {
    std::vector<std::string> names;
    for (const GameMode* mode : Current().modes)
        if (mode) names.push_back(mode->Name());
    return names;
}

}  // namespace Vrumble
