/*
 * Pairs a target with two actions, one that makes a change and one that takes it back. The
 * `completed` flag records whether the change is in force, so Activate and Deactivate run their
 * actions only in turn, and a Deactivate before the first Activate does nothing.
 */
#pragma once

#include <functional>
#include <memory>
#include <utility>

#include "core/effects/IEffect.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// A change to one target that can be made and taken back.
template <class TTarget>
class StatusEffect : public IEffect {
public:
    using Action = std::function<void(TTarget&)>;

    // Neither action may be empty, since calling an empty std::function throws.
    StatusEffect(TTarget target, Action onActivate, Action onDeactivate)
        : target(std::move(target)), onActivate(std::move(onActivate)), onDeactivate(std::move(onDeactivate)) {}
    static std::shared_ptr<StatusEffect> Create(TTarget target, Action onActivate, Action onDeactivate) {
        return std::make_shared<StatusEffect>(std::move(target), std::move(onActivate), std::move(onDeactivate));
    }

    const TTarget& Target() const { return target; }
    /// The change is made.
    bool Completed() const { return completed; }

    Event<>& Activated() override { return activated; }
    Event<>& Deactivated() override { return deactivated; }
    void Activate() override {
        // The flag is set before the action runs, so an action that calls Activate again doesn't
        // recurse. If the action throws, the effect still counts as completed.
        if (!std::exchange(completed, true)) onActivate(target);
    }
    void Deactivate() override {
        if (std::exchange(completed, false)) onDeactivate(target);
    }

private:
    // The actions get this very member by reference, so what they change in it is still there at
    // the next call.
    TTarget target;
    Action onActivate;
    Action onDeactivate;
    bool completed = false;
    Event<> activated;
    Event<> deactivated;
};

}  // namespace Vrumble
