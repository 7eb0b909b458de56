#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "economy/assets/BaseScriptableReward.h"
#include "engine/scene/Handle.h"
#include "scoring/quests/SerializableQuest.h"

namespace Vrumble {

/// A mission in designer data, or one that was drawn from it.
struct MissionInfo {
    DECLARE_RECORD(MissionInfo)

    std::string name = "Mission #1";
    bool allowAutoCompletion = true;  ///< false: somebody has to allow the completion when all quests are done
    std::vector<ScoreSystem::SerializableQuest> quests;
    Handle<BaseScriptableReward> reward;
    bool IsRandom = false;

    int QuestsCount() const { return int(quests.size()); }
    /// Makes the quest of each valid record.
    void ForEachQuest(const std::function<void(const ScoreSystem::Quest&)>& action) const;
    void SetName(std::string value) { name = std::move(value); }
    MissionInfo& AsRandom() {
        IsRandom = true;
        return *this;
    }

    /// For logs.
    std::string ToString() const;
};

}  // namespace Vrumble
