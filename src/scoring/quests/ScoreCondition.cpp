/*
 * Declares the stored fields of a score condition and the order in which conditions are sorted.
 */
#include "scoring/quests/ScoreCondition.h"

#include "core/names/NameAnnotation.h"
#include "engine/base/Text.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(ScoreCondition, NAMED_FIELD(typeName, ScoreTypePopup()) FIELDS(required))

int ScoreCondition::Comparer::Compare(const ScoreCondition& x, const ScoreCondition& y) const {
    if (x.IsCompleted() != y.IsCompleted()) return x.IsCompleted() ? -1 : 1;
    if (const auto names = CompareNames(x.TypeName(), y.TypeName()); names != 0) return names < 0 ? -1 : 1;
    // Gives -1, 0 or 1, the smaller amount first: 10 against 5 is 1 - 0 = 1. Narrowing a 64-bit
    // difference to int could change its sign.
    return (x.Required() > y.Required()) - (x.Required() < y.Required());
}

}  // namespace Vrumble::ScoreSystem
