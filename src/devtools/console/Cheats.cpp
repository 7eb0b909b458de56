/*
 * Ties the name of each command to its function, to the number of arguments it needs and to
 * whether access is required. The table is built on the first call of All and shared by later
 * ones, so iterators from separate calls, as in TryInvokeCheat, can be compared.
 */
#include "devtools/console/Cheats.h"

#include "devtools/console/CheatWrappers.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

const std::map<std::string, Cheat>& Cheats::All() {
    using namespace CheatWrappers;
    const auto open = &Cheat::Create;
    const auto guarded = &Cheat::Create_AccessRequired;
    // The functions rely on these numbers without checking: SetCarLevel reads args[1], so a 1 in
    // place of its 2 would let it read past the end. SetAccess is made by open, so it can run
    // before there is any access.
    static const std::map<std::string, Cheat> commands = {
        {"info", open(GetInfo, 0)},
        {"confirm", open(ConfirmPrevious, 0)},
        {"cancel", open(CancelPrevious, 0)},
        {"sendfull", open(SendFullLogs, 0)},
        {"unloadingswitch", open(SwitchSceneLoadingGCMode, 0)},
        {"ssu", open(SetAccess, 1)},
        {"resetaccess", guarded(ResetAccess, 0)},
        {"devreload", guarded(SetDevStatusAndReload, 0)},
        {"setdev", guarded(SetPersistentDevStatus, 1)},
        {"serverabconfig", guarded(DisableServerABChecking, 1)},
        {"resetall", guarded(ResetAllProgress, 0)},
        {"resetall_disable_abconfig", guarded(ResetAndDisableABConfig, 0)},
        {"resetall_setdev", guarded(ResetAndSetDevStatus, 0)},
        {"setab", open(SetAb, 2)},
        {"quality", open(Quality, 1)},
        {"setlang", open(SetLanguage, 1)},
        {"opencar", guarded(OpenCar, 1)},
        {"lockcar", guarded(LockCar, 1)},
        {"carlevel", guarded(SetCarLevel, 2)},
        {"wealth", guarded(Wealth, 2)},
        {"score", guarded(Score, 2)},
        {"mission", guarded(MissionManage, 1)},
        {"skipday", guarded(SkipSessionDay, 0)},
        {"showad", open(ShowAds, 0)},
        {"log", open(Log_, 0)},
        {"powerup", guarded(GainPowerup, 1)},
    };
    return commands;
}

}  // namespace Vrumble
