#pragma once

#include "engine/types/Reflect.h"
#include "scoring/quests/BaseScoreCondition.h"

namespace Vrumble::ScoreSystem {

/// A condition that is measured by what was counted since the first start.
class ScoreCondition final : public BaseScoreCondition {
    REFLECT_RECORD(ScoreCondition, FIELDS(typeName, required))

public:
    using BaseScoreCondition::BaseScoreCondition;

    /// Those that hold come first; then they are in the order of their kinds' names, then of their amounts.
    static bool Before(const ScoreCondition& x, const ScoreCondition& y);
};

}  // namespace Vrumble::ScoreSystem
