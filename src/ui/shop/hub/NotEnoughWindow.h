#pragma once

#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "ui/shop/hub/ShopPopupWindow.h"

namespace Vrumble {

class IMoneyPrice;
class IPrice;
class ShopItem;

/// Finds the pack that would help a player who is short of money. Where there is none, it says that the money isn't
/// enough.
class NotEnoughWindow final : public ShopMessageWindow {
    DECLARE_TYPE(NotEnoughWindow)
public:
    static constexpr const char* message_not_enough_gold = "messages.not_enough_gold";
    static constexpr const char* message_not_enough_bucks = "messages.not_enough_bucks";
    static constexpr double notEnoughShowtime = 1;  ///< seconds

    /// Raised with the pack. While nobody listens, the message is shown instead.
    Event<ShopItem*>& RelevantItemFound() { return relevantItemFound; }

    void OnNotEnoughResources(const ShopItem& item);
    void OnNotEnoughResources(const IPrice* price);
    /// Does nothing while a message is shown.
    void OnNotEnoughMoneyExternal(const IMoneyPrice& price);
    /// A notice that goes by itself.
    void OnTriedToSpendTooMuchGold();
    static const char* GetNotEnoughMessageKey(const IPrice& price);

protected:
    void OnHide() override;

private:
    Event<ShopItem*> relevantItemFound;
    Disposable noticeTimer;
};

}  // namespace Vrumble
