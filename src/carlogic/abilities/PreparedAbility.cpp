/*
 * Keeps a flag that a timer sets. A derived class calls Spend and then StartCooldown to begin the
 * next wait.
 */
#include "carlogic/abilities/PreparedAbility.h"

#include "core/base/WhileAlive.h"
#include "engine/events/Streams.h"

namespace Vrumble {

DEFINE_TYPE(PreparedAbility, BASES(DisplayableAbility))

void PreparedAbility::Entry() {
    DisplayableAbility::Entry();
    StartCooldown();
}

void PreparedAbility::Spend() {
    // A timer still running is dropped first, or it would set the flag again too early.
    cooldown.Clear();
    prepared = false;
    OnUpdateView().Raise();
}

void PreparedAbility::StartCooldown() {
    cooldown.Add(Streams::Timer(CooldownTime()).Subscribe(WhileAlive(*this, [](PreparedAbility& self) {
        self.prepared = true;
        self.OnUpdateView().Raise();
    })));
}

}  // namespace Vrumble
