/*
 * Drives the ability through its state objects, starting with a reloading one. Activate applies
 * the effect and raises an event without touching the state; states change through TransitionTo
 * alone, which tells the subscribers.
 */
#include "carlogic/abilities/ReloadableAbility.h"

#include "core/effects/IReloadableStateListener.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(ReloadableAbility, BASES(DisplayableAbility) FIELDS(reloadTimeOverhead))

void ReloadableAbility::Entry() {
    DisplayableAbility::Entry();
    TransitionTo(ReloadableState::CreateReloading(*this));
}

void ReloadableAbility::OnDestroy() {
    // Comes before the base class's cleanup, so an override can still end its effect while the
    // ability is whole.
    Deactivate();
    currentState = nullptr;
    DisplayableAbility::OnDestroy();
}

void ReloadableAbility::Activate() {
    ApplyEffect();
    activated.Raise();
}

void ReloadableAbility::TransitionTo(ReloadableState::Pointer state) {
    if (!state) throw MissingArgumentError("state");
    Console::Log(Format("[Ability {0}] : transition from state {1} to {2}", GetStringedView(),
                        currentState ? Format("{0}", currentState->GetKind()) : "", state->GetKind()));
    if (currentState) currentState->Exit();
    currentState = state;
    // The new state is already current when its Entry runs, and subscribers hear of it only after
    // that.
    state->Entry();
    stateChanged.Raise(*state);
}

Disposable ReloadableAbility::Subscribe(IReloadableStateListener& listener) {
    // The listener is held by reference, so it has to outlive the subscription.
    return stateChanged.Subscribe([&listener](const ReloadableState& state) { state.Notify(listener); });
}

}  // namespace Vrumble
