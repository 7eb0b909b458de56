/*
 * Icon and gain go through the virtual Type() and Amount(), so subclasses with fields of their own
 * can reuse them.
 */
#include "economy/rewards/BaseCountableReward.h"

namespace Vrumble {

Sprite* BaseCountableReward::GetIcon() const {
    const WealthType* kind = Type();
    return kind ? kind->GetIcon() : nullptr;
}

void BaseCountableReward::Gain() {
    if (WealthType* kind = Type()) kind->Gain(Amount());
}

}  // namespace Vrumble
