#pragma once

#include <map>
#include <memory>
#include <utility>
#include <vector>

#include "core/effects/StatusEffect.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

/// The effects that are on one target.
template <class TTarget>
using StatusEffectHost = std::vector<std::shared_ptr<StatusEffect<TTarget>>>;

/// Knows the effects on all targets of one type. `Order` says which targets are the same.
template <class TTarget, class Order = std::less<TTarget>>
class TemporaryDispatcher {
public:
    using Hosts = std::map<TTarget, StatusEffectHost<TTarget>, Order>;

    static Hosts& ActiveEffects() {
        static FirstUse<Hosts> hosts;
        return hosts;
    }
    /// Raises ArgumentError for a target that has no host yet.
    static void AddEffect(const TTarget& target, std::shared_ptr<StatusEffect<TTarget>> effect) {
        const auto found = ActiveEffects().find(target);
        if (found == ActiveEffects().end()) throw ArgumentError("the target has no host of effects");
        found->second.push_back(std::move(effect));
    }
};

}  // namespace Vrumble
