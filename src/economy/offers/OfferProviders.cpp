/*
 * Two sources of an offer that answer the observer within the call: one looks up an id in the
 * settings and checks that the offer can be sold, the other passes on what a function returns.
 */
#include "economy/offers/OfferProviders.h"

#include <exception>

#include "economy/offers/OfferSettings.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"

namespace Vrumble {

IdOfferProvider::IdOfferProvider(OfferSettings& settings, std::function<std::string()> idGetter)
    : settings(&settings), idGetter(std::move(idGetter)) {}

void IdOfferProvider::Subscribe(const Observer<OfferPointer>& observer) const {
    // Asked at each subscription, so a changed id takes effect with the next one.
    const std::string id = idGetter();
    const OfferPointer offer = settings->GetOffer(id);
    if (offer && offer->IsPurchased()) {
        observer.failed(std::make_exception_ptr(NotSupportedError("offer with id " + id + " is purchased")));
    } else if (offer && offer->IsAvailable() && !settings->IsExcludedCurrently(offer->StoreId())) {
        observer.next(offer);
    } else {
        // A bought offer and a car that was won elsewhere are everyday things. An id that leads nowhere is not.
        if (!offer && !id.empty()) Console::Exception(NotSupportedError(id));
        observer.failed(std::make_exception_ptr(NotSupportedError(id)));
    }
}

void FuncOfferProvider::Subscribe(const Observer<OfferPointer>& observer) const {
    try {
        // A null offer is sent on like any other. What the observer itself throws in `next` is
        // caught too and comes back to it as a failure.
        observer.next(getter());
    } catch (...) {
        observer.failed(std::current_exception());
    }
    observer.completed();
}

}  // namespace Vrumble
