#pragma once

#include <utility>
#include "core/Vrumble.h"
#include "engine/base/Error.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble::VehicleSystem {

/// Below 0 when the first lies further to the world's left than the second. Raises ArgumentError without one of them.
inline float BaseXPositionComparison(const Component* first, const Component* second) {
    if (!first || !second) throw ArgumentError("one or both comparing elements are invalid!");
    return first->GetTransform().Position().x - second->GetTransform().Position().x;
}

/// Two things of a kind, one at each side of a vehicle.
template <class TComponent>
struct Axle {
    Axle() = default;
    /// The comparison tells which is the left one: the first, unless it answers more than 0.
    template <class Comparison = decltype(&BaseXPositionComparison)>
    Axle(TComponent* first, TComponent* second, Comparison comparison = &BaseXPositionComparison)
        : left(first), right(second) {
        if (comparison(first, second) > 0) std::swap(left, right);
    }

    /// What follows needs both of them.
    bool IsValid() const { return left && right; }

    void ForEach(auto&& action) const {
        action(*left);
        action(*right);
    }
    bool ForAny(auto&& predicate) const { return predicate(*left) || predicate(*right); }
    auto GetAverage(auto&& measure) const { return (measure(*left) + measure(*right)) * 0.5f; }

    Handle<TComponent> left;
    Handle<TComponent> right;
};

}  // namespace Vrumble::VehicleSystem
