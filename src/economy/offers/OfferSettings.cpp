/*
 * Keeps the table of offers by id, hands out offers ready for use, and answers which of them may
 * be shown and with which window and label. Loading fills the registry from the assets, and
 * lookups then pass through AssignOfferSubscription, which initialises an offer and ties its
 * events to the profile. The two current slots live in the profile: the selector refills them, and
 * providers turn a slot's id back into an offer for the streams. CreateRegistry has to run before
 * GetOffer can find ids or IsValid can accept any.
 */
#include "economy/offers/OfferSettings.h"

#include <algorithm>
#include <cstdint>
#include <utility>

#include "app/abtests/AbWrappers.h"
#include "app/profile/Profile.h"
#include "economy/garage/CarSourceSettings.h"
#include "economy/offers/OfferProviders.h"
#include "economy/offers/ScriptableOffer.h"
#include "economy/rewards/IReward.h"
#include "engine/base/Error.h"
#include "engine/base/NumberText.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ClickableLabelView.h"

namespace Vrumble {

// The registry, the assigned offers, the subscriptions and the purchase flag aren't listed, as
// they are built up during the run.
DEFINE_TYPE(OfferSettings, BASES(ScriptableSettings<OfferSettings>)
                               FIELDS(scriptables, instantOffer, juggernautUpgrade, defaultOfferWindow, offerSelector,
                                      alternativeScheduleCondition, altenativeExcludedOffers, _carOfferBuilder))

void OfferSettings::CreateRegistry() {
    // Clearing first lets a repeated load start afresh instead of meeting its own entries as
    // duplicates. An asset that is both a special offer and a listed one counts as a duplicate
    // too.
    _registry.clear();
    for (ScriptableOffer* asset : AllAssets())
        if (!_registry.emplace(asset->offer.StoreId(), asset).second)
            throw DataError("two offers have the id " + asset->offer.StoreId());
}

std::vector<ScriptableOffer*> OfferSettings::GetSpecialOffers() const {
    std::vector<ScriptableOffer*> assets{instantOffer, juggernautUpgrade};
    std::erase(assets, nullptr);
    return assets;
}

std::vector<ScriptableOffer*> OfferSettings::AllAssets() const {
    // The special offers come first, so AssetOf prefers them when several assets hold an equal
    // offer.
    std::vector<ScriptableOffer*> assets = GetSpecialOffers();
    assets.insert(assets.end(), scriptables.begin(), scriptables.end());
    std::erase(assets, nullptr);
    return assets;
}

OfferPointer OfferSettings::AssignOfferSubscription(ScriptableOffer* asset) {
    if (!asset) return nullptr;
    Offer& offer = asset->TakeOffer();
    // Offers are told apart by address here. Without this test a second request would initialise
    // the offer again and subscribe twice, so that one purchase would be noted twice.
    if (std::ranges::count(_assignedOffers, &offer) == 0) {
        _assignedOffers.push_back(&offer);
        offer.Init();
        // The handlers hold this object and the offer by reference, so both must outlive the
        // subscriptions.
        subscriptions.Add(offer.Showed().Add([this, &offer] { OnOfferShowed(offer); }));
        subscriptions.Add(offer.Purchased().Add([this, &offer] { OnPurchaseOffer(offer); }));
    }
    return Lend(offer);
}

void OfferSettings::OnOfferShowed(const Offer& offer) {
    OfferInfo::OnDisplayed(offer.StoreId());
}

void OfferSettings::OnPurchaseOffer(const Offer& offer) {
    OfferInfo::OnPurchased(offer.StoreId());
    purchased = true;
}

OfferPointer OfferSettings::GetOffer(const std::string& id) {
    if (id.empty()) return nullptr;
    // Ids go before places: an offer whose id is "2" is found before the third in the list. A text
    // that is neither becomes -1, which gives null.
    if (const auto known = _registry.find(id); known != _registry.end()) return AssignOfferSubscription(known->second);
    return GetOfferByNumber(ParseInteger<std::int32_t>(id).value_or(-1));
}

OfferPointer OfferSettings::GetOfferByNumber(int number) {
    // Places count the listed offers from 0, holes included, so a hole gives null and doesn't
    // shift those behind it. Special offers have no number.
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
        if (asset->ContainsSameOffer(offer)) return asset;
    return nullptr;
}

NavigableWindow* OfferSettings::GetWindowTemplate(const Offer& offer) const {
    const ScriptableOffer* asset = AssetOf(offer);
    return asset && asset->customWindow ? asset->customWindow.Get() : GetDefaultOfferWindow();
}

ClickableLabelView* OfferSettings::GetLabelTemplate(const Offer& offer) const {
    if (const ScriptableOffer* asset = AssetOf(offer); asset && asset->customLabel) return asset->customLabel;
    return offer.Category() ? offer.Category()->LabelTemplate() : nullptr;
}

bool OfferSettings::AvailableToShow() const {
    // The test group and a purchase in this run each rule offers out. After that, either the
    // tutorial's flag or the profile's own state is enough.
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
    // The result is read from this text, so one left over from an earlier call would turn a good
    // offer down.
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

std::shared_ptr<IOfferProvider> OfferSettings::SlotProvider(OfferData OfferInfo::*slot) {
    // The slot's id is read when the provider calls this, not when the provider is made, so a slot
    // refilled in between gives its new offer.
    return std::make_shared<IdOfferProvider>(*this, [slot] { return (Profile::Session().actualOffer.*slot).storeId; });
}

Stream<OfferPointer> OfferSettings::ObserveOffer_AfterPurchasesInitialized(std::shared_ptr<IOfferProvider> provider) {
    // The stream's function owns a share of the provider and so keeps it alive. Subscribing yields
    // nothing to undo, hence the empty Disposable.
    return Stream<OfferPointer>([provider = std::move(provider)](Observer<OfferPointer> observer) {
        provider->Subscribe(observer);
        return Disposable();
    });
}

Stream<OfferPointer> OfferSettings::ObserveFirstOffer() {
    return ObserveOffer_AfterPurchasesInitialized(Current().FirstOfferProvider());
}

Stream<OfferPointer> OfferSettings::ObserveSecondOffer() {
    return ObserveOffer_AfterPurchasesInitialized(Current().SecondOfferProvider());
}

Disposable OfferSettings::ObserveFirstOffer(OfferListener listener) {
    return ObserveFirstOffer().Subscribe({.next = [listener](OfferPointer offer) { listener.OnSuccess(offer); },
                                          .failed = [listener](std::exception_ptr) { listener.OnFailure(); },
                                          .completed = {}});
}

OfferPointer OfferSettings::Take(const Stream<OfferPointer>& slot) {
    OfferPointer taken;
    // This relies on the slot sending its offer during Subscribe. The handler writes to a local
    // variable, so the subscription must end before the return; an offer sent later would be lost.
    slot.Subscribe({.next = [&](OfferPointer offer) { taken = std::move(offer); },
                    .failed = [](std::exception_ptr) {},
                    .completed = {}})
        .Dispose();
    return taken;
}

}  // namespace Vrumble
