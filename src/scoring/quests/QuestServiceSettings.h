#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/assets/Asset.h"

namespace Vrumble::ScoreSystem {

/// How quests during a ride are chosen.
class QuestServiceSettings final : public Asset {
    DECLARE_TYPE(QuestServiceSettings)

public:
    /// Loaded when it is first asked for, or was destroyed meanwhile.
    static QuestServiceSettings& Instance();

    int MaxActiveQuests() const { return int(questWeights.size()); }

    float baseDifficulty = 5;
    float maxDifficulty = 30;
    float priceStep = 5;
    std::vector<float> questWeights{1, 1.5f, 3};  ///< one for each slot
};

}  // namespace Vrumble::ScoreSystem
