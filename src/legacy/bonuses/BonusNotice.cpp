/*
 * Shows the name of each activated bonus with a sound, and blanks the label after `duration`.
 */
#include "legacy/bonuses/BonusNotice.h"

#include "engine/audio/AudioSource.h"
#include "engine/time/DelayedCalls.h"
#include "engine/ui/Text.h"
#include "legacy/bonuses/BonusManager.h"

namespace Vrumble::Legacy::PowerupSystem {

DEFINE_TYPE(BonusNotice, BASES(Component) FIELDS(label, sound, duration) CALLS(Clear))

void BonusNotice::OnStart() {
    Own(BonusManager::Instance()->Activated().Subscribe([this](BonusManager::BonusTypes type) {
        label->SetText(BonusManager::GetName(type));
        sound->Play();
        // Drops the call of an earlier bonus, which would blank the new name too soon: with 2
        // seconds, bonuses at 0 and 1.5 clear the label at 3.5, not at 2.
        DelayedCalls::Cancel(*this, "Clear");
        DelayedCalls::Schedule(*this, "Clear", duration);
    }));
}

void BonusNotice::Clear() {
    label->SetText("");
}

}  // namespace Vrumble::Legacy::PowerupSystem
