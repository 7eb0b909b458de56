#pragma once

#include <string>

#include "scoring/quests/Quest.h"

namespace Vrumble::ScoreSystem {

/// A quest for those who drive a certain car.
struct CarDependentQuest final : public IScoreCondition {
    Quest quest;
    std::string modelName;

    const ScoreType* Type() const override { return quest.Type(); }
    std::int64_t Required() const override { return quest.Required(); }
    std::int64_t CurrentScore() const override { return quest.CurrentScore(); }
    bool IsCompleted() const override { return quest.IsCompleted(); }
};

}  // namespace Vrumble::ScoreSystem
