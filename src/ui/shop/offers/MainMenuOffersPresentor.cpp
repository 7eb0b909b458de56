/*
 * Hands the current offers to the menu's two buttons, and separately puts up a label that sells an
 * upgrade of the last used car. PresentSlots gives each button its slot's offer and due date, and
 * OnBothOffersAssigned then picks the one that opens unasked, so the slots have to be filled
 * first. The upgrade path stores no offer between steps: making the label and clicking it each
 * build the offer anew.
 */
#include "ui/shop/offers/MainMenuOffersPresentor.h"

#include <utility>

#include "app/profile/OfferInfo.h"
#include "app/profile/Profile.h"
#include "economy/offers/CarOfferBuilder.h"
#include "economy/offers/OfferSettings.h"
#include "economy/wallet/Wealth.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ClickableLabelView.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/shop/offers/OfferButtonView.h"
#include "ui/shop/offers/OfferLabel.h"
#include "ui/shop/offers/OfferWindow.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"

namespace Vrumble {

DEFINE_TYPE(MainMenuOffersPresentor,
            BASES(Component) FIELDS(_firstButton, _secondButton, _upgradeLabelParent, _defaultLabel))

namespace {

// The null test comes before the move, which empties the pointer. The due date goes last because
// Assign replaces the label, and SetDueDate starts the countdown on the label it finds.
void AssignSlot(OfferButtonView& button, OfferPointer offer, const OfferData& slot) {
    ViewExtensions::SetShowing(&button, offer != nullptr);
    button.Assign(std::move(offer));
    button.SetDueDate(slot.GetDueDate());
}

// The config acts as a second result: it goes in by reference, and OpenUpgradeOffer reads its
// customWindow after the build.
OfferPointer UpgradeOfferOfLastCar(CarOfferBuilder::UpgradeOfferConfig& config) {
    const PlayableArcadeCarAsset& car = VehicleCatalogue::GetVehicleAsset(Wealth::Total().GetGarage().LastUsedCar());
    return OfferSettings::Current().GetCarOfferBuilder().BuildUpgradeOffer(car, 0, config);
}

}  // namespace

void MainMenuOffersPresentor::PresentSlots() {
    AssignFirstOffer(OfferSettings::Take(OfferSettings::ObserveFirstOffer()));
    AssignSecondOffer(OfferSettings::Take(OfferSettings::ObserveSecondOffer()));
}

void MainMenuOffersPresentor::AssignFirstOffer(OfferPointer offer) {
    AssignSlot(*_firstButton, std::move(offer), Profile::Session().actualOffer.firstOfferData);
}

void MainMenuOffersPresentor::AssignSecondOffer(OfferPointer offer) {
    AssignSlot(*_secondButton, std::move(offer), Profile::Session().actualOffer.secondOfferData);
}

// If the first offer can't be shown at the first visit, control falls through to the second. That
// one stays closed in a player's first session, and once it counts as shown in the current
// session.
bool MainMenuOffersPresentor::OnBothOffersAssigned(bool isFirstVisit) {
    if (isFirstVisit && _firstButton->TryRevealOffer(true)) return Profile::IsFirstSession();
    const OfferPointer& second = _secondButton->Data();
    if (second && !Profile::IsFirstSession() && !OfferInfo::Cache().IsShowedAtSession(second->StoreId()))
        RevealSecondOffer();
    return false;
}

void MainMenuOffersPresentor::RevealSecondOffer() {
    _secondButton->TryRevealOffer(true);
}

void MainMenuOffersPresentor::InitUpgradeOfferLabel() {
    if (!_upgradeLabelParent) return;
    CarOfferBuilder::UpgradeOfferConfig config;
    const OfferPointer offer = UpgradeOfferOfLastCar(config);
    _upgradeLabelParent->Owner().SetActive(offer != nullptr);
    if (!offer) return;
    // A repeated call replaces the old label, so two never lie on top of each other.
    if (_upgradeClickableLabel) DestroyNow(&_upgradeClickableLabel->Owner());
    const ClickableLabelView* source = OfferSettings::Current().GetLabelTemplate(*offer);
    _upgradeClickableLabel = &OfferLabel::Create(source ? *source : *_defaultLabel, *_upgradeLabelParent, *offer);
    Own(_upgradeClickableLabel->Clicked().Subscribe([this] { OpenUpgradeOffer(); }));
}

void MainMenuOffersPresentor::OpenUpgradeOffer() {
    CarOfferBuilder::UpgradeOfferConfig config;
    // Built again at the click, since the last used car may have changed since the label was made.
    // Without an offer the button goes away and no window opens.
    const OfferPointer offer = UpgradeOfferOfLastCar(config);
    if (!offer) return HideUpgradeOfferButton();
    // Drops the watch on the offer of an earlier click, so that one click's purchase handler is
    // held at a time.
    _upgradeOfferSubscription.Dispose();
    _upgradeOfferSubscription = Own(offer->Purchased().Add([this] { HideUpgradeOfferButton(); }));
    if (!_upgradeOfferWindow)
        _upgradeOfferWindow =
            OfferWindow::Create(config.customWindow, NavigableWindow::Main()->GetTransform().Parent());
    if (!_upgradeOfferWindow) return;
    _upgradeOfferWindow->Assign(offer);
    _upgradeOfferWindow->ShowWithHighestPriority();
}

void MainMenuOffersPresentor::ShowUpgradeOfferButton() {
    if (_upgradeLabelParent) _upgradeLabelParent->Owner().SetActive(true);
}

void MainMenuOffersPresentor::HideUpgradeOfferButton() {
    if (_upgradeLabelParent) _upgradeLabelParent->Owner().SetActive(false);
}

}  // namespace Vrumble
