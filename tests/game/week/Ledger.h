#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "economy/rewards/IBaseReward.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What a player was shown to gain and asked to pay, kept apart from the game's own books. Accounts are called
/// "Money.Gold", "Car.Stag", "Skin.Stag.winter", "Upgrades.Stag" and "Blueprints.Stag".
class Ledger {
    REFLECT_RECORD(Ledger, FIELDS(accounts))

public:
    struct Account {
        REFLECT_RECORD(Account, FIELDS(name, earned, spent))
        std::string name;
        std::int64_t earned = 0;
        std::int64_t spent = 0;
    };
    /// Amounts by account, without those that hold nothing.
    using Amounts = std::map<std::string, std::int64_t>;

    /// What the game says that wallet and garage hold.
    static Amounts Holdings();
    /// What they should hold.
    Amounts Balances() const;

    Account& operator[](const std::string& name);
    /// Leaves out fuel, boosters and closed boxes, which the game uses up without a word.
    void Earn(const ShowableRewardList& rewards);
    /// The sum of the accounts whose names begin like that.
    Account Total(const std::string& prefix) const;

private:
    std::vector<Account> accounts;
};

}  // namespace Vrumble
