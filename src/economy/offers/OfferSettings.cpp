#include "economy/offers/OfferSettings.h"

#include <algorithm>
#include <cstdint>
#include <utility>

#include "app/abtests/AbWrappers.h"
#include "app/profile/Profile.h"
#include "economy/garage/CarSourceSettings.h"
#include "economy/offers/ScriptableOffer.h"
#include "economy/rewards/IReward.h"
#include "engine/base/Error.h"
#include "engine/base/NumberText.h"
#include "engine/platform/Console.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ClickableLabelView.h"

namespace Vrumble {

DEFINE_TYPE(OfferSettings, BASES(ScriptableSettings<OfferSettings>)
                               FIELDS(scriptables, instantOffer, juggernautUpgrade, defaultOfferWindow, offerSelector,
                                      alternativeScheduleCondition, altenativeExcludedOffers, _carOfferBuilder))

void OfferSettings::OnLoad() {
    _registry.clear();
    for (ScriptableOffer* asset : AllAssets())
        if (!_registry.emplace(asset->offer.StoreId(), asset).second)
            throw DataError("two offers have the id " + asset->offer.StoreId());
}

std::vector<ScriptableOffer*> OfferSettings::AllAssets() const {
    std::vector<ScriptableOffer*> assets{instantOffer, juggernautUpgrade};
    assets.insert(assets.end(), scriptables.begin(), scriptables.end());
    std::erase(assets, nullptr);
    return assets;
}

OfferPointer OfferSettings::AssignOfferSubscription(ScriptableOffer* asset) {
    if (!asset) return nullptr;
    Offer& offer = asset->offer;
    if (std::ranges::count(_assignedOffers, &offer) == 0) {
        _assignedOffers.push_back(&offer);
        offer.Init();
        subscriptions.Add(offer.Showed().Add([id = offer.StoreId()] { OfferInfo::OnDisplayed(id); }));
        subscriptions.Add(offer.Purchased().Add([this, id = offer.StoreId()] {
            OfferInfo::OnPurchased(id);
            purchased = true;
        }));
    }
    return Lend(offer);
}

OfferPointer OfferSettings::GetOffer(const std::string& id) {
    if (id.empty()) return nullptr;
    if (const auto known = _registry.find(id); known != _registry.end()) return AssignOfferSubscription(known->second);
    return GetOfferByNumber(ParseInteger<std::int32_t>(id).value_or(-1));
}

OfferPointer OfferSettings::GetOfferByNumber(int number) {
    return number >= 0 && number < int(scriptables.size()) ? AssignOfferSubscription(scriptables[number]) : nullptr;
}

std::vector<OfferPointer> OfferSettings::GetOffers_Dev() {
    std::vector<OfferPointer> offers;
    for (ScriptableOffer* asset : scriptables)
        if (asset) offers.push_back(AssignOfferSubscription(asset));
    return offers;
}

std::vector<std::string> OfferSettings::GetOfferNames() {
    std::vector<std::string> names;
    for (const ScriptableOffer* asset : Current().AllAssets()) names.push_back(asset->offer.StoreId());
    return names;
}

const ScriptableOffer* OfferSettings::AssetOf(const Offer& offer) const {
    for (const ScriptableOffer* asset : AllAssets())
        if (asset->offer == offer) return asset;
    return nullptr;
}

NavigableWindow* OfferSettings::GetWindowTemplate(const Offer& offer) const {
    const ScriptableOffer* asset = AssetOf(offer);
    return asset && asset->customWindow ? asset->customWindow : defaultOfferWindow;
}

ClickableLabelView* OfferSettings::GetLabelTemplate(const Offer& offer) const {
    if (const ScriptableOffer* asset = AssetOf(offer); asset && asset->customLabel) return asset->customLabel;
    return offer.Category() ? offer.Category()->LabelTemplate() : nullptr;
}

bool OfferSettings::AvailableToShow() const {
    if (!AbWrappers::fuel_vs_interstitial::IsOffersAvailable || purchased) return false;
    return Tutorial::Flags::Show::Offer() || Profile::Session().actualOffer.IsAvailableToShow();
}

bool OfferSettings::IsValid(const OfferData& offerData) const {
    return _registry.contains(offerData.storeId) && !OfferInfo::IsNotValid(offerData) &&
           !IsExcludedCurrently(offerData.storeId);
}

bool OfferSettings::IsExcludedCurrently(const std::string& offerId) const {
    const auto isThat = [&](const ScriptableOffer* asset) { return asset && asset->offer.StoreId() == offerId; };
    return alternativeScheduleCondition.IsAbStatusMatch() && std::ranges::any_of(altenativeExcludedOffers, isThat);
}

bool OfferSettings::IsAvailable(const ScriptableOffer* scriptableOffer, std::string& error) {
    error.clear();
    if (!scriptableOffer) {
        error = "invalid offer";
    } else if (scriptableOffer->offer.IsRandomCarReward() && CarSourceSettings::Current().BoxCars_Unclaimed().empty()) {
        error = "offer has gained car as reward";
    }
    return error.empty();
}

void OfferSettings::CheckActualOfferId() {
    Current().offerSelector.Initialize();
}

Stream<OfferPointer> OfferSettings::ObserveSlot(OfferData OfferInfo::*slot) {
    return Stream<OfferPointer>([slot](Observer<OfferPointer> observer) {
        const std::string id = (Profile::Session().actualOffer.*slot).storeId;
        const OfferPointer offer = Current().GetOffer(id);
        if (offer && offer->IsPurchased()) {
            observer.failed(std::make_exception_ptr(NotSupportedError("offer with id " + id + " is purchased")));
        } else if (offer && offer->IsAvailable()) {
            observer.next(offer);
        } else {
            // A bought offer and a car that was won elsewhere are everyday things. An id that leads nowhere is not.
            if (!offer && !id.empty()) Console::Exception(NotSupportedError(id));
            observer.failed(std::make_exception_ptr(NotSupportedError(id)));
        }
        return Disposable();
    });
}

OfferPointer OfferSettings::Take(const Stream<OfferPointer>& slot) {
    OfferPointer taken;
    slot.Subscribe({.next = [&](OfferPointer offer) { taken = std::move(offer); },
                    .failed = [](std::exception_ptr) {},
                    .completed = {}})
        .Dispose();
    return taken;
}

}  // namespace Vrumble
