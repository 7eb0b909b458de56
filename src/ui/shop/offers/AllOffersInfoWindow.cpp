/*
 * Builds a column of buttons, one for each offer from the settings, by copying the first button
 * under the same parent. A click creates a new offer window beside this one, assigns the offer and
 * shows it.
 */
#include "ui/shop/offers/AllOffersInfoWindow.h"

#include <vector>

#include "core/logs/Log.h"
#include "economy/offers/OfferSettings.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "ui/shop/offers/DefaultOfferWindow.h"

namespace Vrumble {

DEFINE_TYPE(AllOffersInfoWindow, BASES(NavigableWindow) FIELDS(button))

void AllOffersInfoWindow::OnStart() {
    constexpr float RowHeights = 1.4f;  // from one row to the next
    const std::vector<OfferPointer> offers = OfferSettings::Current().GetOffers_Dev();
    RectTransform& first = button->GetRectTransform();
    RectTransform& container = *first.ParentRect();
    const float step = RowHeights * first.Height();
    for (std::size_t i = 0; i < offers.size(); ++i) {
        Button& row = i == 0 ? *button : *Instantiate(*button, &container);
        // Each place is counted from the first row, which itself moves by zero. At a height of 100
        // the step is 140, so the third row lies 280 lower.
        row.GetRectTransform().SetAnchoredPosition(first.AnchoredPosition() - Vector2(0, step * float(i)));
        row.GetInChildren<Text>()->SetText("id: " + offers[i]->StoreId() + ", price: " + offers[i]->Price()->Info());
        AddToThis(row.Clicked().Add([this, offer = offers[i]] { Open(offer); }));
    }
    // Lowers the bottom edge by one step for each offer, to make room for the rows.
    container.SetOffsetMin(container.OffsetMin() - Vector2(0, step * float(offers.size())));
}

void AllOffersInfoWindow::Open(const OfferPointer& offer) {
    Log::Console("opens offer from button in settings window");
    DefaultOfferWindow* window = LoadAndCreate<DefaultOfferWindow>(*GetTransform().Parent());
    if (!window) return;
    window->Assign(offer);
    // The window is shown only if it holds an offer after Assign; otherwise it is destroyed
    // unseen.
    if (!window->Data()) return window->CloseAndDestroy();
    // The subscription belongs to the new window itself, so it doesn't depend on this list staying
    // open.
    window->AddToThis(window->Canceled().Subscribe([window] { Destroy(&window->Owner()); }));
    window->Show();
}

}  // namespace Vrumble
