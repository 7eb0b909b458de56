#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "core/collections/LinqExtensions.h"
#include "engine/math/AnimationCurve.h"

namespace Vrumble {

/// A curve that designers call by a name.
class NamedCurve {
    REFLECT_RECORD(NamedCurve, FIELDS(name, curve))

public:
    NamedCurve() = default;
    NamedCurve(std::string name, AnimationCurve curve) : name(std::move(name)), curve(std::move(curve)) {}

    const std::string& Name() const { return name; }
    const AnimationCurve& Curve() const { return curve; }

    float Evaluate(float time) const { return curve.Evaluate(time); }
    /// The time of the last key; 0 without keys.
    float Duration() const { return curve.Keys().empty() ? 0 : curve.Keys().back().time; }

    /// Of two curves with the same name, the later one stays.
    static OrderedMap<std::string, AnimationCurve> ToDictionary(const std::vector<NamedCurve>& curves) {
        return ToDictionaryIgnoreDublicates(curves, &NamedCurve::Name, &NamedCurve::Curve);
    }

private:
    std::string name;
    AnimationCurve curve;
};

}  // namespace Vrumble
