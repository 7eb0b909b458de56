/*
 * Fills its widgets with the player's current amounts at the start, and again after each notice
 * that money changed.
 */
#include "economy/widgets/MoneyBar.h"

#include "economy/wallet/Money.h"
#include "economy/widgets/WealthItem.h"

namespace Vrumble {

DEFINE_TYPE(MoneyBar, BASES(SimpleWindow) FIELDS(items))

void MoneyBar::OnStart() {
    DisplayCurrentWealth();
    AddToThis(Money::OnMoneyChanged().Subscribe([this] { DisplayCurrentWealth(); }));
}

void MoneyBar::DisplayCurrentWealth() {
    for (const WealthTypeItem& entry : items) {
        const WealthType* type = entry.wealthType.Type();
        // Entries without a kind or a widget are skipped.
        if (type && entry.item) entry.item->Init(*type);
    }
}

}  // namespace Vrumble
