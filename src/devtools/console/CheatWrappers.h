#pragma once

#include <functional>
#include <optional>
#include <string>

#include "devtools/console/Cheat.h"

namespace Vrumble {

/// What the commands do. Each gets at least as many arguments as its entry in `Cheats` asks for.
namespace CheatWrappers {

// The program and the device: AppCheats.cpp.
std::string GetInfo(const CheatArgs& args);
std::string SendFullLogs(const CheatArgs& args);
std::string ManageLogs(const CheatArgs& args);
std::string SwitchSceneLoadingGCMode(const CheatArgs& args);
std::string SetAccess(const CheatArgs& args);
std::string ResetAccess(const CheatArgs& args);
std::string SetDevStatusAndReload(const CheatArgs& args);
std::string SetPersistentDevStatus(const CheatArgs& args);
std::string DisableServerABChecking(const CheatArgs& args);
std::string SetAb(const CheatArgs& args);
std::string SetQuality(const CheatArgs& args);
std::string SetLanguage(const CheatArgs& args);
std::string ShowAds(const CheatArgs& args);

// The player's progress: ProgressCheats.cpp.
std::string ConfirmPrevious(const CheatArgs& args);
std::string CancelPrevious(const CheatArgs& args);
std::string ResetAllProgress(const CheatArgs& args);
std::string ResetAndDisableABConfig(const CheatArgs& args);
std::string ResetAndSetDevStatus(const CheatArgs& args);
std::string OpenCar(const CheatArgs& args);
std::string LockCar(const CheatArgs& args);
std::string SetCarLevel(const CheatArgs& args);
std::string GainWealth(const CheatArgs& args);
std::string GainScore(const CheatArgs& args);
std::string MissionManage(const CheatArgs& args);
std::string SkipSessionDay(const CheatArgs& args);
std::string GainPowerup(const CheatArgs& args);

/// Nothing for a word that is neither a yes nor a no.
std::optional<bool> ParseSwitch(const std::string& word);
/// After so many real seconds, in which the reply can be read.
void Later(double seconds, std::function<void()> action);

}  // namespace CheatWrappers

}  // namespace Vrumble
