/*
 * Declares the progress of one mission, where Increment and Add both lead to Set, so the cap and
 * the check for completion stand in one place.
 */
#pragma once

#include <string>

#include "engine/scene/Handle.h"
#include "legacy/missions/MissionData_legacy.h"

namespace Vrumble::Legacy {

// Named without its header, since that one includes this file.
class MissionManager_legacy;

/// The mission of one game, with its progress. It completes once, and tells its manager.
class Mission_legacy {
public:
    Mission_legacy(const MissionData_legacy& data, int level, MissionManager_legacy& manager);

    MissionData_legacy::Types Type() const { return data->counts; }
    int Target() const { return target; }
    int Value() const { return value; }
    bool IsCompleted() const { return completed; }
    std::string GetDescription() const;

    void Increment() { Add(1); }
    void Add(int amount) { Set(value + amount); }
    void Set(int newValue);
    void Complete();
    void Reset();

private:
    Handle<const MissionData_legacy> data;
    Handle<MissionManager_legacy> manager;
    int target;
    // Set keeps it at the target or below; nothing bounds it from below.
    int value = 0;
    bool completed = false;
};

}  // namespace Vrumble::Legacy
