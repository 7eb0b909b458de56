#pragma once

#include <functional>
#include <string>

#include "devtools/console/Cheat.h"

namespace Vrumble {

/// What the commands do. Each gets at least as many arguments as its entry in `Cheats` asks for.
namespace CheatWrappers {

// The program and the device: AppCheats.cpp.
std::string GetInfo(const CheatArgs& args);
std::string SendFullLogs(const CheatArgs& args);
std::string Log_(const CheatArgs& args);
std::string SwitchSceneLoadingGCMode(const CheatArgs& args);
std::string SetAccess(const CheatArgs& args);
std::string ResetAccess(const CheatArgs& args);
std::string SetDevStatusAndReload(const CheatArgs& args);
std::string SetPersistentDevStatus(const CheatArgs& args);
std::string DisableServerABChecking(const CheatArgs& args);
std::string SetAb(const CheatArgs& args);
std::string Quality(const CheatArgs& args);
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
std::string Wealth(const CheatArgs& args);
std::string Score(const CheatArgs& args);
std::string MissionManage(const CheatArgs& args);
std::string SkipSessionDay(const CheatArgs& args);
std::string GainPowerup(const CheatArgs& args);

/// The topics of "info".
namespace Info {
/// Tells of the tests that have one of the names in theirs; of all without names.
std::string GetAbInfo(const CheatArgs& names);
std::string GetQualityInfo(const CheatArgs& args);
}  // namespace Info

/// False, and `value` too, for a word that is neither a yes nor a no.
bool TryParseToBool(const std::string& word, bool& value);
/// Whether the first or the last argument confirms the command, in capitals or not.
bool HasConfirmArgument(const CheatArgs& args);
/// Models begin with a capital.
std::string AsCarName(std::string word);
/// Quits in a second. The action, if any, comes after everything that saves on the way out.
void QuitApp(std::function<void()> postAction = {});
/// Runs the action after so many real seconds, in which the reply can be read.
void Later(double seconds, std::function<void()> action);

}  // namespace CheatWrappers

}  // namespace Vrumble
