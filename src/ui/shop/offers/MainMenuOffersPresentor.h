#pragma once

#include "economy/offers/Offer.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

class ClickableLabelView;
class OfferButtonView;
class OfferWindow;

/// The menu's two buttons for offers, and the one for upgrading the chosen car. It decides which offer opens by itself.
class MainMenuOffersPresentor final : public Component {
    DECLARE_TYPE(MainMenuOffersPresentor)
public:
    /// Gives both buttons the offers of their slots.
    void PresentSlots();
    // Null hides the button.
    void AssignFirstOffer(OfferPointer offer);
    void AssignSecondOffer(OfferPointer offer);
    /// The first offer opens at the session's first visit to the menu, the second at a later one. Returns whether the
    /// second is to follow right after the first, as it does for a new player.
    bool OnBothOffersAssigned(bool isFirstVisit);
    void RevealSecondOffer();

    /// Offers an upgrade of the car that was used last.
    void InitUpgradeOfferLabel();
    void ShowUpgradeOfferButton();
    void HideUpgradeOfferButton();

private:
    void OpenUpgradeOffer();

    Handle<OfferButtonView> _firstButton;
    Handle<OfferButtonView> _secondButton;
    Handle<Transform> _upgradeLabelParent;     ///< active only while there is such an offer; may be missing
    Handle<ClickableLabelView> _defaultLabel;  ///< for an offer that has no label

    Handle<ClickableLabelView> _upgradeClickableLabel;
    Handle<OfferWindow> _upgradeOfferWindow;
    Disposable _upgradeOfferSubscription;
};

}  // namespace Vrumble
