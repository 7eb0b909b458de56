/*
 * Turns progress into completion: Set caps the value at the target, and reaching it calls
 * Complete, which marks the mission before it tells the manager. From then on Set ignores new
 * values until Reset.
 */
#include "legacy/missions/Mission_legacy.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "legacy/language/LanguageManager.h"
#include "legacy/missions/MissionManager_legacy.h"

namespace Vrumble::Legacy {

// With start 10 and step 5, level 2 gives the target 10 + 2 * 5 = 20.
Mission_legacy::Mission_legacy(const MissionData_legacy& data, int level, MissionManager_legacy& manager)
    : data(&data), manager(&manager), target(data.start + level * data.step) {}

std::string Mission_legacy::GetDescription() const {
    return Replace(LanguageManager::ReturnString("MISSION_" + ToUpper(data->Name())), "%N%", std::to_string(target));
}

void Mission_legacy::Set(int newValue) {
    if (completed) return;
    value = std::min(newValue, target);
    if (value == target) Complete();
}

void Mission_legacy::Complete() {
    completed = true;
    manager->Complete();
}

void Mission_legacy::Reset() {
    completed = false;
    value = 0;
}

}  // namespace Vrumble::Legacy
