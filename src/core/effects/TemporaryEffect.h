#pragma once

#include <memory>
#include <utility>

#include "core/effects/IEffect.h"

namespace Vrumble {

/// Keeps an effect on for some seconds of game time, or until it is gone itself.
class TemporaryEffect {
public:
    TemporaryEffect(float duration, std::shared_ptr<IEffect> effect) : Duration(duration), effect(std::move(effect)) {}
    TemporaryEffect(const TemporaryEffect&) = delete;
    ~TemporaryEffect() { Terminate(); }

    IEffect& Effect() const { return *effect; }

    /// Activates the effect; the time counts from now.
    TemporaryEffect& Run();
    /// Deactivates the effect now.
    void Terminate();
    /// 0 while it doesn't run.
    float RemainsSeconds() const;

    float Duration;

private:
    std::shared_ptr<IEffect> effect;
    Disposable cancelation;
    double endTime = 0;
};

}  // namespace Vrumble
