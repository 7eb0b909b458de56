/*
 * Shows one slot's offer as a clickable label and opens its window, on a click or unasked.
 * Assigning an offer rebuilds the label and the watches that hide the button; the window is made
 * at the first reveal and then reused for later offers. The due date is kept in a field because
 * label and window come into being at different times and both count down to it.
 */
#include "ui/shop/offers/OfferButtonView.h"

#include "economy/garage/Garage.h"
#include "economy/offers/OfferSettings.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ClickableLabelView.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/ShowMotion.h"
#include "ui/shop/offers/DefaultOfferWindow.h"
#include "ui/shop/offers/OfferLabel.h"
#include "ui/shop/offers/OfferWindow.h"

namespace Vrumble {

DEFINE_TYPE(OfferButtonView, BASES(View<OfferPointer>))

void OfferButtonView::OnAssign(const OfferPointer& offer) {
    // Goes first, so that the previous offer can no longer hide a button that now stands for
    // another one.
    offerWatches.Clear();
    if (_clickableLabel) DestroyNow(&_clickableLabel->Owner());
    const ClickableLabelView* source = offer ? OfferSettings::Current().GetLabelTemplate(*offer) : nullptr;
    if (!source) return;
    _clickableLabel = &OfferLabel::Create(*source, GetTransform(), *offer);
    offerWatches.Add(_clickableLabel->Clicked().Subscribe([this] { TryRevealOffer(); }));
    offerWatches.Add(offer->Purchased().Add([this] { ViewExtensions::Hide(this); }));
    // A change in the garage can end an offer without a purchase here, so availability is checked
    // again each time.
    offerWatches.Add(Garage::Changed().Subscribe([this] {
        if (!Data()->IsAvailable()) ViewExtensions::Hide(this);
    }));
}

void OfferButtonView::SetDueDate(DateTime date) {
    dueDate = date;
    StartWindowTimer();
    const auto* label = dynamic_cast<const OfferLabel*>(_clickableLabel.Get());
    if (label && label->Timer() && date.ticks > 0) label->Timer()->Init(date, [this] { ViewExtensions::Hide(this); });
}

// Called from both sides: by SetDueDate for a window that exists already, and by TryRevealOffer
// for one made after the date was set.
void OfferButtonView::StartWindowTimer() {
    auto* window = dynamic_cast<DefaultOfferWindow*>(_offerWindow.Get());
    if (window && dueDate.ticks > 0) window->InitTimer(dueDate);
}

bool OfferButtonView::TryRevealOffer(bool isUnasked) {
    const NavigableWindow* main = NavigableWindow::Main();
    if (!main || !Data() || !Data()->GetPrice()) return false;
    if (!_offerWindow) {
        _offerWindow =
            OfferWindow::Create(OfferSettings::Current().GetWindowTemplate(*Data()), main->GetTransform().Parent());
        if (!_offerWindow) return false;
        StartWindowTimer();
    }
    if (auto* motion = _offerWindow->Get<ShowMotion>()) motion->SetComesUnasked(isUnasked);
    _offerWindow->Assign(Data());
    _offerWindow->ShowWithHighestPriority();
    // The window itself is asked, because its Assign turns away an offer that isn't available.
    return _offerWindow->IsShowing();
}

}  // namespace Vrumble
