#include "scoring/quests/ScoreCondition.h"

#include "engine/base/Text.h"

namespace Vrumble::ScoreSystem {

bool ScoreCondition::Before(const ScoreCondition& x, const ScoreCondition& y) {
    if (x.IsCompleted() != y.IsCompleted()) return x.IsCompleted();
    const auto names = CompareNames(x.TypeName(), y.TypeName());
    return names != 0 ? names < 0 : x.Required() < y.Required();
}

}  // namespace Vrumble::ScoreSystem
