/*
 * Runs the skin side of a workshop for one car. SetCar has to come first, since it creates the
 * walker that the skin methods use. Walking ends in ShowSkin, which tells the listeners and then
 * has the subclass redraw its button. ClaimReskin either selects the walker's skin at once or goes
 * through a payment, whose answer comes back to OnSkinTransaction.
 */
#include "ui/menu/workshop/WorkshopWindow.h"

#include "app/analytics/Events.h"
#include "core/values/Transaction.h"
#include "economy/EconomyEvents.h"
#include "economy/garage/Garage.h"
#include "economy/prices/IPrice.h"
#include "economy/prices/ProvideableItem.h"
#include "engine/scene/Transform.h"
#include "ui/framework/views/IShowHideHandler.h"
#include "ui/shop/hub/ShoppingProvider.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/skins/SkinData.h"
#include "vehicles/catalogue/skins/SkinInfo.h"

namespace Vrumble {

DEFINE_TYPE(WorkshopWindow, BASES(NavigableWindow) FIELDS(rotator, selectSkinSound, buySkinSound))

void WorkshopWindow::OnHide() {
    rotator.Dispose();
    // A skin that was only looked at is dropped: the listeners are told of the stored one again.
    if (currentCar) SetSkin(Garage::GetLastSkin(ModelName()));
}

void WorkshopWindow::OnDisposing() {
    // The scene is going: there is nothing left for its listeners to put in order.
    if (IShowHideHandler* handler = GetShowHideHandler()) handler->Dispose();
    rotator.Dispose();
    NavigableWindow::OnDisposing();
}

void WorkshopWindow::SetCar(const PlayableArcadeCarAsset& car) {
    currentCar = &car;
    skinWalker = car.GetSkinWalker();
}

std::string WorkshopWindow::ModelName() const {
    return currentCar->ModelName();
}

void WorkshopWindow::SetSkin(const std::string& name) {
    // A name that no skin has, such as one stored earlier, falls back to the first skin.
    if (!skinWalker->WalkTo(name)) skinWalker->Reset();
    ShowSkin();
}

void WorkshopWindow::ShowSkin() {
    skinChanged.Raise(skinWalker->Current());
    ActualizeSkinButton();
}

bool WorkshopWindow::HasSkin() const {
    return skinWalker->CurrentIndex() == 0 ||
           SkinInfoExtensions::IsObtainedByPlayer(SkinInfo(ModelName(), skinWalker->GetCurrentSkinName()));
}

bool WorkshopWindow::IsCurrentSkin() const {
    // A stored name that no skin has stands for the first one, as in a ride.
    return currentCar->GetSkin(Garage::GetLastSkin(ModelName())) == skinWalker->GetCurrentViewTemplate();
}

void WorkshopWindow::ClaimReskin() {
    if (!currentCar || !Garage::IsCarOpened(ModelName())) return;

    ITransaction* provider = nullptr;
    // IsCurrentProvideable fills `provider`, and is asked only for a skin that the player lacks. A
    // skin that can't be provided is selected without a payment.
    if (HasSkin() || !skinWalker->IsCurrentProvideable(provider)) return SelectSkin(skinWalker->GetCurrentSkinName());

    // Fixes the car and the skin at this moment, since the player may walk on before the payment
    // is answered.
    const SkinTransaction deal(ModelName(), skinWalker->GetCurrentViewTemplate(), provider);
    // The purchase is stored and logged even if the window has gone by then; only the window's own
    // reaction depends on the handle.
    Provide(*provider, [window = Handle(this), deal](bool isPaid) {
        if (isPaid) {
            Garage::ObtainSkin(deal);
            EVENT::CAR::SKIN_PURCHASE(deal).Log();
        }
        if (window) window->OnSkinTransaction(deal, isPaid);
    });
}

void WorkshopWindow::OnSkinTransaction(const SkinTransaction& deal, bool isPaid) {
    if (isPaid) {
        buySkinSound.Play();
        // The window may show another car by now, and that one must not be given this skin.
        if (deal.ModelName() == ModelName()) SelectSkin(deal.SkinName());
        OnSkinPurchased();
    } else if (const auto* price = dynamic_cast<const IMoneyPrice*>(deal.Provider())) {
        ShoppingProvider::OnNotEnoughMoney(*price);
    }
}

void WorkshopWindow::SelectSkin(const std::string& name) {
    selectSkinSound.Play();
    // Stored before the button is redrawn, because IsCurrentSkin compares the walker's skin with
    // the stored one.
    Garage::SetAsLastUsed(ModelName(), name);
    ActualizeSkinButton();
}

}  // namespace Vrumble
