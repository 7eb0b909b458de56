#pragma once

#include "core/effects/IEffect.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Base of effects in the world that are switched on, for good or for a time. They end when their object is switched
/// off.
class ActivableEffectHost : public Component, public IEffect {
    DECLARE_TYPE(ActivableEffectHost)
public:
    Event<>& Activated() override { return activated; }
    Event<>& Deactivated() override { return deactivated; }
    bool IsActivated() const { return isActivated; }

    void Activate() override;
    /// Activates the effect for `time` seconds. A running effect keeps its earlier end.
    virtual void Activate(float time);
    void Deactivate() override;

protected:
    ActivableEffectHost() = default;

    virtual void OnActivate() = 0;
    virtual void OnDeactivate() = 0;
    void OnDisable() override { Deactivate(); }

    /// What ends with the activation.
    DisposableSet disposables;

private:
    Event<> activated;
    Event<> deactivated;
    bool isActivated = false;
};

}  // namespace Vrumble
