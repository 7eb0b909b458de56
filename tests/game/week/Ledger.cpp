/*
 * Keeps one account for each currency, car, skin, upgrade and blueprint, and reads the same names
 * from the real wallet and garage. Earn() books rewards as they are shown, and the difference
 * between Holdings() and Balances() tells where the game disagrees.
 */
#include "game/week/Ledger.h"

#include <algorithm>

#include "economy/garage/Garage.h"
#include "economy/kinds/RewardType.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Wealth.h"

namespace Vrumble {

Ledger::Amounts Ledger::Holdings() {
    Amounts held;
    for (const WealthType* currency : WealthType::AllMoney()) held[currency->FullName()] = currency->GetCurrent();
    for (const auto& [model, car] : Wealth::Total().GetGarage().Cars()) {
        held["Car." + model] = car.IsOpened();
        // Levels start at 1, so a car of level 3 has had two upgrades.
        held["Upgrades." + model] = car.level - 1;
        held["Blueprints." + model] = car.blueprints;
        // The default skin adds 0, since it comes with the car.
        for (const std::string& skin : car.skinInfo.owned)
            held["Skin." + model + "." + skin] += skin != Garage::CarInfo::DefaultSkin;
    }
    // The assignments above also create empty accounts, which Balances() leaves out too.
    std::erase_if(held, [](const auto& account) { return account.second == 0; });
    return held;
}

Ledger::Amounts Ledger::Balances() const {
    Amounts balances;
    for (const Account& account : accounts)
        if (account.earned != account.spent) balances[account.name] = account.earned - account.spent;
    return balances;
}

Ledger::Account& Ledger::operator[](const std::string& name) {
    const auto found = std::ranges::find(accounts, name, &Account::name);
    // Adding an account may move the others, so a returned reference holds only until the next new
    // name.
    return found != accounts.end() ? *found : accounts.emplace_back(Account{.name = name});
}

void Ledger::Earn(const ShowableRewardList& rewards) {
    for (const auto& reward : rewards) {
        // No else follows, because a reward that is both unique and countable is booked in both
        // ways.
        if (const auto* unique = dynamic_cast<const IUniqueReward*>(reward.get()))
            ++(*this)[unique->Type()->FullName()].earned;
        const auto* countable = dynamic_cast<const ICountableReward*>(reward.get());
        if (!countable) continue;
        if (const auto* forCar = dynamic_cast<const ITargetedReward*>(countable)) {
            (*this)["Blueprints." + forCar->Target()].earned += countable->Amount();
        } else if (dynamic_cast<const WealthType::Money*>(countable->Type())) {
            (*this)[countable->Type()->FullName()].earned += countable->Amount();
        }
    }
}

// The dot in a prefix such as "Car." keeps other kinds out.
Ledger::Account Ledger::Total(const std::string& prefix) const {
    Account total{.name = prefix};
    for (const Account& account : accounts)
        if (account.name.starts_with(prefix)) total.earned += account.earned, total.spent += account.spent;
    return total;
}

}  // namespace Vrumble
