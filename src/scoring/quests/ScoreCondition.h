#pragma once

#include "core/names/NameAnnotation.h"
#include "engine/types/Reflect.h"
#include "scoring/quests/BaseScoreCondition.h"

namespace Vrumble::ScoreSystem {

/// A condition that is measured by what was counted since the first start.
class ScoreCondition final : public BaseScoreCondition {
    REFLECT_RECORD(ScoreCondition, NAMED_FIELD(typeName, ScoreTypePopup()) FIELDS(required))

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
