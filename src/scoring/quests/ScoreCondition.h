#pragma once

#include "engine/types/Reflect.h"
#include "scoring/quests/BaseScoreCondition.h"

namespace Vrumble::ScoreSystem {

/// A condition that is measured by what was counted since the first start.
class ScoreCondition final : public BaseScoreCondition {
    DECLARE_RECORD(ScoreCondition)

public:
    using BaseScoreCondition::BaseScoreCondition;

    /// Orders conditions: fulfilled ones first, then by score type's name, then by amount.
    struct Comparer {
        /// Below 0 when x comes first.
        int Compare(const ScoreCondition& x, const ScoreCondition& y) const;
    };
    static constexpr Comparer DefaultComparer{};
};

}  // namespace Vrumble::ScoreSystem
