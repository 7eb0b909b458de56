#pragma once

#include <cmath>

#include "scoring/quests/Quest.h"

namespace Vrumble::ScoreSystem {

/// Puts quests in the order of how far they are, for `std::sort` and the like.
struct QuestCompletionComparer {
    enum class CompareType { Ascending = 1, Descending = -1 };

    CompareType compareType = CompareType::Descending;
    /// Quests that are further along come first.
    static QuestCompletionComparer Default() { return {}; }

    bool operator()(const Quest& x, const Quest& y) const {
        return compareType == CompareType::Ascending ? IsLess(x.Progress(), y.Progress())
                                                     : IsLess(y.Progress(), x.Progress());
    }

private:
    /// A quest that asks for nothing has no progress, and is less than all others.
    static bool IsLess(float a, float b) { return std::isnan(a) ? !std::isnan(b) : a < b; }
};

}  // namespace Vrumble::ScoreSystem
