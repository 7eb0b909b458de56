/*
 * Registers the type with its curves and builds their dictionary on first request.
 */
#include "core/tables/CurveHolder.h"

namespace Vrumble {

DEFINE_TYPE(CurveHolder, BASES(ScriptableSettings<>) FIELDS(curves))

const OrderedMap<std::string, AnimationCurve>& CurveHolder::CurvesDict() {
    if (!dict) InitDict();
    return *dict;
}

}  // namespace Vrumble
