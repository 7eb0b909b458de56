/*
 * Fills a column of the shop with the first slot's offer, shown by an offer window inside the
 * column. Each time the slot is asked, the answer replaces the window and the subscriptions that
 * belong to it. A purchase, or an opened car that makes the offer unavailable, asks the slot
 * again. Each change ends in `UpdateSize`, which either reports a new size to the shop or, with no
 * active block left, schedules the column's removal.
 */
#include "ui/shop/columns/SpecialShopCategoryView.h"

#include <algorithm>

#include "economy/garage/Garage.h"
#include "economy/offers/OfferListener.h"
#include "economy/offers/OfferSettings.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/layout/LayoutPass.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/shop/columns/ShopWindow.h"
#include "ui/shop/offers/OfferWindow.h"
#include "ui/shop/sponsors/SponsorsContentButton.h"

namespace Vrumble {

DEFINE_TYPE(SpecialShopCategoryView,
            BASES(BaseShopCategoryView) FIELDS(header, offersContainer, offerWindowContainer, button))

std::string SpecialShopCategoryView::ItemName() const {
    return header->GetText();
}

void SpecialShopCategoryView::OnStart() {
    // By the next frame the shop has subscribed to this column, so it hears of a size change or
    // removal that follows from here.
    Own(Streams::NextFrame().Subscribe([this](Unit) {
        shopWindow = GetInParents<ShopWindow>();
        if (button) {
            button->SetWindow(shopWindow->GetSponsorsContentWindow());
            button->SetCanvas(shopWindow->GetCanvas());
        }
        ShowFirstSlot();
    }));
}

void SpecialShopCategoryView::ShowFirstSlot() {
    // Both answers lead to the same method, with null for an empty slot.
    const OfferListener listener{[this](const OfferPointer& offer) { InitAndCreateOffer(offer); },
                                 [this] { InitAndCreateOffer(nullptr); }};
    OfferSettings::ObserveFirstOffer(listener).Dispose();  // it has answered by now
}

void SpecialShopCategoryView::InitAndCreateOffer(const OfferPointer& offer) {
    // The watches go before the old window is closed. Otherwise its hiding would reach
    // `OnOfferWindowHided`, which could remove the column just as a new offer comes in.
    offerWatches.Clear();
    if (offerWindow) offerWindow->CloseAndDestroy();
    offerWindow = nullptr;
    if (offer && offer->GetPrice())
        offerWindow = OfferWindow::Create(OfferSettings::Current().GetWindowTemplate(*offer), offerWindowContainer);
    // Covers a missing offer, an offer without a price and a window that wasn't created.
    if (!offerWindow) return OnOfferWindowHided();

    // The view waits for the next frame: a purchase that opens the car or buys the offer is still under way in the
    // window.
    offerWatches.Add(Garage::ObserveCarOpening()
                         .AsUnit()
                         .Delay(0)
                         .Where([offer](const Unit&) { return !offer->IsAvailable(); })
                         .Subscribe([this](Unit) { ShowFirstSlot(); }));
    offerWatches.Add(offer->Purchased_AsObservable().Delay(0).Subscribe([this](Unit) { OnOfferPurchased(); }));

    // An earlier empty slot may have switched it off.
    offerWindowContainer->Owner().SetActive(true);
    offerWindow->DisableCloseButton();
    offerWindow->GetRectTransform().Fill();
    RectTransform::From(offerWindow->GetTransform().Children().front())->Fill();
    offerWindow->SetAssotiatedButton(shopWindow->AssotiatedButton());
    if (UI::TimerView* timer = offerWindow->Timer()) timer->SetCanvas(shopWindow->GetCanvas());
    offerWindow->SetShouldInitTimer(true);
    offerWindow->Assign(offer);
    ViewExtensions::Show(offerWindow.Get());
    // When the window hides later, its place is emptied and the column may go with it.
    offerWatches.Add(offerWindow->Hided().Subscribe([this] { OnOfferWindowHided(); }));
    UpdateSize();
}

void SpecialShopCategoryView::OnOfferWindowHided() {
    // The window may also hide because its scene is being unloaded, and then the column is left as
    // it is.
    if (!GetScene()->IsLoaded()) return;
    // Switched off before the size update, which looks at the blocks that are active.
    offerWindowContainer->Owner().SetActive(false);
    UpdateSize();
}

void SpecialShopCategoryView::UpdateSize() {
    // Drops an update that still waits, so several changes report one size, and a column about to
    // go reports none.
    sizeUpdate.Dispose();
    // Asks for each block's own flag, so blocks under a hidden parent still count and a closed
    // shop doesn't make the column look empty.
    if (std::ranges::none_of(offersContainer->Children(),
                             [](const Transform* block) { return block->Owner().IsActiveSelf(); }))
        return ScheduleDestroying();
    sizeUpdate = Own(Streams::NextFrame().Subscribe([this](Unit) {
        // The layout is settled before the event, because the shop places the columns after this
        // one by its width.
        LayoutPass::Settle(GetRectTransform());
        InvokeSizeChanged();
    }));
}

}  // namespace Vrumble
