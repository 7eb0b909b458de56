#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "core/tables/NamedCurve.h"

namespace Vrumble {

/// Curves that a designer keeps together.
class CurveHolder : public ScriptableSettings<> {
public:
    DECLARE_TYPE(CurveHolder)

    /// The curves by name, as they were when this was first called or `InitDict` last ran.
    const OrderedMap<std::string, AnimationCurve>& CurvesDict();
    void InitDict() { dict = NamedCurve::ToDictionary(curves); }
    bool HasNameDublicates() { return CurvesDict().size() < curves.size(); }

private:
    std::vector<NamedCurve> curves;
    std::optional<OrderedMap<std::string, AnimationCurve>> dict;
};

}  // namespace Vrumble
