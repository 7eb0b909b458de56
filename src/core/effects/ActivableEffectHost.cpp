#include "core/effects/ActivableEffectHost.h"

#include "engine/events/Streams.h"

namespace Vrumble {

DEFINE_TYPE(ActivableEffectHost, BASES(Component) CALLS(Deactivate))

void ActivableEffectHost::Activate() {
    if (isActivated) return;
    // The effect counts as active only when this has returned: it may switch its own object off.
    OnActivate();
    isActivated = true;
    activated.Raise();
}

void ActivableEffectHost::Activate(float time) {
    if (isActivated) return;
    Activate();
    disposables.Add(Streams::Timer(time).Subscribe([this](Unit) { Deactivate(); }));
}

void ActivableEffectHost::Deactivate() {
    if (!isActivated) return;
    isActivated = false;
    OnDeactivate();
    disposables.Clear();
    deactivated.Raise();
}

}  // namespace Vrumble
