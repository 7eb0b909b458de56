#pragma once

#include "engine/scene/Handle.h"
#include "engine/time/DateTime.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/shop/offers/OfferWindow.h"

namespace Engine {
class Button;
class Graphic;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class ConfirmWindow;
class MenuButtonBase;
class Offer;
class PriceIcon;
class TextGUI;
class WealthBar;

/// An offer as a card: in front of the menu, or as a part of the shop.
class DefaultOfferWindow final : public OfferWindow {
    DECLARE_TYPE(DefaultOfferWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::ShowPrev; }
    void SetAssotiatedButton(MenuButtonBase* value) override;
    void DisableCloseButton() override;
    /// Counts down, and then closes for good.
    void InitTimer(DateTime dueTime);

protected:
    void OnCreate() override;
    void OnAssign() override;
    void OnHide() override;

private:
    void ShowTexts(const Offer& offer);
    void ShowRewards();
    void OnPurchaseClicked();
    void AskToConfirm();
    void StopButtonTimer();

    Handle<Button> closeButton;
    Handle<Graphic> backdrop;  ///< darkens what is behind the card
    Handle<Graphic> field;     ///< takes the colour of the offer's category
    // An offer without a title or description leaves the template's own.
    Handle<TextGUI> titleLabel;
    Handle<TextGUI> descriptionLabel;
    Handle<TextGUI> mainRewardInfo;
    Handle<TextGUI> discountLabel;
    Handle<PriceIcon> goldPrice;
    Handle<SpriteImage> bigIcon;
    Handle<WealthBar> rewardsBar;
    Handle<Button> purchaseButton;
    Handle<ConfirmWindow> confirmWindow;  ///< made on first use when none is set
};

}  // namespace Vrumble
