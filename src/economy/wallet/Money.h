#pragma once

#include <cstdint>
#include <string>

#include "economy/kinds/WealthType.h"
#include "economy/prices/PurchaseResult.h"
#include "engine/base/OrderedMap.h"
#include "engine/events/Event.h"

namespace Vrumble {

class ICountableReward;

/// The player's wallet: currencies and boosters by the full names of their kinds, gains that still wait, and unopened
/// boxes. All operations are on that one wallet. They don't save it, except `ReleaseBuffer`.
///
/// An amount stays within 64 bits, and one kind of box within 65535: what would go beyond is lost.
class Money {
    DECLARE_RECORD(Money)

public:
    /// The player's wallet.
    static Money& Current();

    /// Raised after each change of an amount. A listener that fails doesn't hold up what is paid and gained.
    static Event<>& OnMoneyChanged();

    static std::int64_t Get(const std::string& type);
    static std::int64_t Get(const WealthType::Money& type) { return Get(type.FullName()); }
    static std::int64_t CurrentBucks() { return Get(WealthType::Money::Bucks); }

    static void Put(const std::string& type, std::int64_t value);
    static void Put(const WealthType::Money& type, std::int64_t value) { Put(type.FullName(), value); }

    /// False, and no change, when there is less than that.
    static bool TrySpend(const std::string& type, std::int64_t value);
    static bool TrySpend(const WealthType::Money& type, std::int64_t value) { return TrySpend(type.FullName(), value); }
    static PurchaseResult HandlePurchase(const WealthType::Money& type, std::int64_t value);
    /// Spends what there is when it is less than that. Returns how much was spent. Up to `Settle` the file still holds
    /// it, for a game that is killed before it has saved what this was spent on.
    static std::uint32_t SpendAllOrPart(const std::string& type, std::uint32_t valueToSpend);
    /// Comes before the wallet is saved together with what was gained. Returns whether anything was left to settle.
    static bool Settle();
    /// What was spent on is taken back: the player has again what isn't settled yet.
    static void GiveBackUnsettled();

    /// Keeps a gain back until the player collects it.
    static void PutToBuffer(const ICountableReward& reward);
    /// Puts each of them into the wallet, then saves.
    static void ReleaseBuffer();

    static void RegisterBox(const WealthType::Box& boxType);
    /// Takes the box that has waited longest by kind. An entry without boxes is dropped instead, with the answer false.
    static bool PullAnyBox(std::string& boxName);

private:
    OrderedMap<std::string, std::int64_t> wallet;
    OrderedMap<std::string, std::int64_t> unsettled;  ///< spent, but still in the wallet; never stored
    OrderedMap<std::string, std::int64_t> buffer;
    OrderedMap<std::string, std::uint16_t> boxes;
    OrderedMap<std::string, std::int64_t> countableBonuses;  ///< only stored; boosters are in the wallet
};

}  // namespace Vrumble
