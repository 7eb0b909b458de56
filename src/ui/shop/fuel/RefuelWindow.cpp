/*
 * Shows how the player's fuel stands and turns a press into fuel or a refusal. OnShow reads the
 * wallet and picks the matching state. The advert button starts a rewarded advert with this window
 * as its listener, and HandleResult goes on to Refuel only when the advert was finished; the free
 * button goes to Refuel directly. Refuel and OnCloseButtonClick both hide the window first and
 * raise their event last.
 */
#include "ui/shop/fuel/RefuelWindow.h"

#include "app/abtests/AbWrappers.h"
#include "app/adverts/Ads.h"
#include "app/profile/Profile.h"
#include "core/base/WhileAlive.h"
#include "core/logs/Log.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"

namespace Vrumble {

DEFINE_TYPE(RefuelWindow, BASES(EventableWindow) FIELDS(fuelIsFull, needFuel, fuelNotFull, watchAdsButton, closeButton,
                                                        freeContent, getFreeFuel, fuelMaxCount, messageError))

void RefuelWindow::OnCreate() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(watchAdsButton,
                                                       WhileAlive(*this, &RefuelWindow::OnWatchAdsButtonClick)));
    AddToThis(closeButton->Clicked().Add([this] { OnCloseButtonClick(); }));
    NavigationOverlay::CloseByBackKey(*this, [this] { OnCloseButtonClick(); });
    AddToThis(
        ButtonExtensions::OnClickUseFadeDuration(getFreeFuel, WhileAlive(*this, &RefuelWindow::OnGetFreeFuelClicked)));
}

void RefuelWindow::OnShow() {
    Log::UI().AddText(
        Format("showing refuel window. free content  not available (reason: {0} refuel shows and group is {1})",
               Profile::Session().refuelWindowShowed, AbWrappers::fuel_vs_interstitial::GroupNumber()));
    const Fuel& fuel = Wealth::Total().GetFuel();
    // Fuel above the maximum counts as full too.
    const bool isFull = fuel.WholeCurrent() >= fuel.MaxValue();
    freeContent->SetActive(false);
    fuelMaxCount->SetText(Format("+{0}", fuel.MaxValue()));
    // Exactly one of the three states is active. Too little fuel for a ride outranks the other
    // two, whatever isFull says.
    fuelIsFull->SetActive(fuel.IsEnoughToRide() && isFull);
    fuelNotFull->SetActive(fuel.IsEnoughToRide() && !isFull);
    needFuel->SetActive(!fuel.IsEnoughToRide());
    Profile::OnRefuelShowed();
}

void RefuelWindow::OnWatchAdsButtonClick() {
    // A press that arrives once the window has hidden starts no advert.
    if (IsShowing()) Ads::ShowRewarded(*this, WindowName());
}

void RefuelWindow::HandleResult(ShowResult result) {
    // With any other result the window stays open under the error dialog and raises nothing, so
    // the player can try again or close it.
    if (result == ShowResult::Finished) return Refuel(&Fuel::AddFromAds);
    CreateOkDialog(GetRectTransform(), messageError);
}

void RefuelWindow::OnGetFreeFuelClicked() {
    if (IsShowing()) Refuel(&Fuel::AddToFull);
}

// `add` is the only difference between the advert and the free refill. The fuel is saved before
// the event is raised, so listeners find the new amount stored and the window gone.
void RefuelWindow::Refuel(void (Fuel::*add)()) {
    (Wealth::Total().GetFuel().*add)();
    Wealth::SaveTotal();
    ViewExtensions::Hide(this);
    refueled.Raise();
}

void RefuelWindow::OnCloseButtonClick() {
    if (!IsShowing()) return;
    ViewExtensions::Hide(this);
    refused.Raise();
}

}  // namespace Vrumble
