#pragma once

#include <optional>
#include <string>

#include "core/sound/SoundActivator.h"
#include "ui/shop/hub/ShopPopupWindow.h"

namespace Vrumble {

class PurchaseResult;

/// Thanks the player for a purchase, or says that it has failed.
class PurchaseResultView final : public ShopMessageWindow {
    DECLARE_TYPE(PurchaseResultView)
public:
    static constexpr const char* message_thanks = "messages.purchase_thanks";
    static constexpr const char* message_error = "messages.purchase_cancel";

    void ShowResult(const PurchaseResult& result);
    /// The key of the message; nothing for a purchase that the player has cancelled.
    static std::optional<std::string> ShouldShowDialog(const PurchaseResult& result);

private:
    SoundActivator successSound{"purchase"};
    SoundActivator failureSound{"locked"};
};

}  // namespace Vrumble
