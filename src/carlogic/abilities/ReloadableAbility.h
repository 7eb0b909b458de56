#pragma once

#include "carlogic/abilities/DisplayableAbility.h"
#include "core/effects/IStatableReloadable.h"
#include "core/effects/ReloadableState.h"
#include "engine/events/Event.h"

namespace Vrumble {

class IReloadableStateListener;

/// An ability that reloads, is ready, is active for a while, and reloads again. It begins by reloading.
class ReloadableAbility : public DisplayableAbility, public IStatableReloadable {
    DECLARE_TYPE(ReloadableAbility)
public:
    bool CheckAvailability() override { return IsIn(ReloadableState::Kind::Ready); }
    /// An ability that isn't ready has its effect all the same, and goes on as it would have.
    void Activate() override;
    Event<>& Activated() override { return activated; }
    void Deactivate() override {}

    float ActiveDuration() const override { return 0; }
    float ReloadDuration() const override { return reloadTimeOverhead; }

    /// Null before it has begun.
    ReloadableState* CurrentState() const { return currentState.get(); }
    bool IsIn(ReloadableState::Kind kind) const { return currentState && currentState->GetKind() == kind; }
    void TransitionTo(ReloadableState::Pointer state) override;
    Event<const ReloadableState&>& StateChanged() { return stateChanged; }
    /// Tells the listener of each new state.
    Disposable Subscribe(IReloadableStateListener& listener);

protected:
    ReloadableAbility() = default;

    virtual void ApplyEffect() = 0;
    void Entry() override;
    void OnDestroy() override;

private:
    float reloadTimeOverhead = 7;  ///< seconds

    ReloadableState::Pointer currentState;
    Event<> activated;
    Event<const ReloadableState&> stateChanged;
};

}  // namespace Vrumble
