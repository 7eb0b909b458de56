/*
 * Shows a kind's icon with an amount, and remembers the kind for whoever asks later; the other
 * overloads end in the one with a value.
 */
#include "economy/widgets/WealthItem.h"

#include "economy/rewards/WealthReward.h"

namespace Vrumble {

DEFINE_TYPE(WealthItem, BASES(LabeledIcon))

void WealthItem::Init(const WealthReward& reward) {
    // A reward without a kind leaves the item as it was.
    if (const WealthType* type = reward.Type()) Init(*type, reward.Amount());
}

void WealthItem::Init(const WealthType& type, std::int64_t value) {
    wealthType = &type;
    Show(type.GetIcon(), std::to_string(value));
}

void WealthItem::Init(const WealthType& type) {
    Init(type, type.GetCurrent());
}

}  // namespace Vrumble
