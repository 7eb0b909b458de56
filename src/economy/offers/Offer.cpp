/*
 * Runs an offer from its preparation to its handover. `Init` comes first, because it may draw the
 * car and change the reward that the later answers rest on. Windows then show `Price`, payment
 * goes by `GetPrice`, and `OnPurchase` gives out the reward. Whether an offer is over is not
 * stored in it but read from the two slots of the profile, matched by store id.
 */
#include "economy/offers/Offer.h"

#include <tuple>
#include <utility>

#include "app/abtests/ABSeparator.h"
#include "app/analytics/Events.h"
#include "app/profile/OfferInfo.h"
#include "app/profile/Profile.h"
#include "core/Vrumble.h"
#include "core/app/PlatformConditioned.h"
#include "core/values/StringExtensions.h"
#include "economy/assets/BaseComplexScriptableReward.h"
#include "economy/assets/PresentableComplexReward.h"
#include "economy/assets/RandomCarComplexReward.h"
#include "economy/display/RewardPreview.h"
#include "economy/kinds/WealthType.h"
#include "economy/pipeline/Reward.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/StoreProductPrice.h"
#include "economy/rewards/IRewardPack.h"
#include "economy/wallet/Wealth.h"
#include "engine/scene/Scenes.h"

namespace Vrumble {

DEFINE_TYPE(Offer, FIELDS(storeId, goldPrice, hours, discount, background, title, subtitle, info, description, reward,
                          category) NEEDED(reward, category))
DEFINE_TYPE(Offer_legacy, BASES(Offer) FIELDS(wealths, dropCarFromPool))

namespace {

// An empty key means that the offer has no such text, so it isn't looked up.
std::string OfferText(const LocalizableString& text) {
    return text.TextKey().empty() ? "" : text.ToString();
}

/// An offer that stands in neither slot ends with the first.
DateTime EndOfSlotWith(const std::string& storeId) {
    const OfferInfo& record = Profile::Session().actualOffer;
    // The first slot is tried first, so an id that stands in both takes the first one's end.
    const bool isSecond = !EqualsIgnoringCase(record.firstOfferData.storeId, storeId) &&
                          EqualsIgnoringCase(record.secondOfferData.storeId, storeId);
    return (isSecond ? record.secondOfferData : record.firstOfferData).GetDueDate();
}

// The event is captured by reference and used at each subscription, so it must still exist then.
// The observer is copied into the handler.
Stream<Unit> NoticesOf(EventList<>& event) {
    return Stream<Unit>([&event](Observer<Unit> observer) { return event.Add([observer] { observer.next({}); }); });
}

}  // namespace

// `reward` is declared before `ownedReward` and so is set first, while the pointer still holds the
// asset. Swapping the two members would leave `reward` null.
Offer::Offer(std::string storeId, int goldPrice, std::uint8_t hours, double discount,
             std::shared_ptr<BaseScriptableReward> reward, OfferCategory* category, Sprite* background,
             const TextInfo& texts)
    : storeId(std::move(storeId)),
      goldPrice(goldPrice),
      hours(hours),
      discount(discount),
      background(background),
      title(texts.title),
      subtitle(texts.subtitle),
      info(texts.info),
      description(texts.description),
      reward(reward.get()),
      category(category),
      ownedReward(std::move(reward)) {}

void Offer::Init() {
    // The flag is set before the work, so a second call neither draws another car nor replaces
    // gold again.
    if (std::exchange(isInitialized, true)) return;
    if (auto* random = dynamic_cast<RandomCarComplexReward*>(reward.Get())) {
        // The draw is given the end of the offer's slot, so the slots should be filled before
        // `Init`. `MainReward` is read after it, to cache the car just drawn.
        random->RefreshReward(EndOfSlotWith(storeId));
        cachedUniqueReward = random->MainReward();
    }
    auto* complex = dynamic_cast<BaseComplexScriptableReward*>(reward.Get());
    // Otherwise the player would pay gold to get gold.
    if (complex && IsGoldPrice()) complex->ReplaceGoldToVrumbleBooster();
}

bool Offer::IsRandomCarReward() const {
    return dynamic_cast<const RandomCarComplexReward*>(reward.Get()) != nullptr;
}

// A drawn reward counts only if it has a type and that type has a usable name.
bool Offer::HasUniqueReward() const {
    return cachedUniqueReward && cachedUniqueReward->Type() && IsValueValid(cachedUniqueReward->Type()->Name());
}

bool Offer::IsAvailable() const {
    const auto* random = dynamic_cast<const RandomCarComplexReward*>(reward.Get());
    if (random && !random->MainReward()) return false;
    const auto promised = reward ? Lend<IShowableReward>(*reward) : nullptr;
    // Compares addresses: the preview has to give back the very object it was handed. Another
    // object means that something else would be gained.
    return RewardPreview::Of(promised) == promised;
}

bool Offer::IsPurchased() const {
    return isBought || OfferInfo::IsPurchased(storeId);
}

// One matching slot that still runs is enough for false, even if the other has run out. An offer
// in neither slot is never over.
bool Offer::IsTimeOut() const {
    const OfferInfo& record = Profile::Session().actualOffer;
    bool isOver = false;
    for (const OfferData* slot : {&record.firstOfferData, &record.secondOfferData}) {
        if (!EqualsIgnoringCase(slot->storeId, storeId)) continue;
        if (!slot->IsTimeOut()) return false;
        isOver = true;
    }
    return isOver;
}

EventParams EVENT::UI::SHOW_OFFER(const Offer& offer, const std::string& location) {
    const std::string place = location.empty() ? Scenes::ActiveOrNew().Name() : location;
    return CUSTOM("SHOW_OFFER").Param("id", offer.StoreId()).Location(place);
}

void Offer::OnShow() {
    showed.Invoke();
    EVENT::UI::SHOW_OFFER(*this).Log();
}

Stream<Unit> Offer::Showed_AsObservable() {
    return NoticesOf(showed);
}

Stream<Unit> Offer::Purchased_AsObservable() {
    return NoticesOf(purchased);
}

Stream<Unit> Offer::BecameUnavailable_AsObservable() {
    return NoticesOf(becameUnavailable);
}

// The order matters: the offer is marked as bought first, so `GetPrice` is null from then on, and
// listeners are told after the save. Without a reward the list is empty, but the save and the
// event still happen.
ShowableRewardList Offer::OnPurchase() {
    isBought = true;
    ShowableRewardList gained;
    // Qualified, because inside the class `Reward` is the method.
    if (reward) gained = Vrumble::Reward::ProcessAndGain(Lend<IReward>(*reward));
    Wealth::SaveTotal();
    purchased.Invoke();
    return gained;
}

bool Offer::IsInExperimentalGroup() {
    return ABSeparator::IsExperimental("ab_offer_real_vs_hard");
}

bool Offer::IsGoldPrice() const {
    // The experiment is asked about only in developers' builds; all others use gold at once.
    return !PlatformConditioned::IsDevBuild() || IsInExperimentalGroup();
}

std::shared_ptr<MoneyPrice> Offer::GetGoldPrice() const {
    return std::make_shared<MoneyPrice>(&WealthType::Money::Gold, goldPrice);
}

std::shared_ptr<IShowablePrice> Offer::Price() const {
    if (IsGoldPrice()) return GetGoldPrice();
    return std::make_shared<StoreProductPrice>(storeId);
}

std::shared_ptr<IPrice> Offer::GetPrice() {
    // Differs from `Price`, which windows can still show when nothing may be paid any more.
    return IsPurchased() || IsTimeOut() || !IsAvailable() ? nullptr : Price();
}

BaseRewardList Offer::GetSecondaryWealths() const {
    BaseRewardList others;
    // Anything but a pack has nothing beside its main part. This also stops a null reward before
    // it is dereferenced below.
    if (!dynamic_cast<const IRewardPack*>(reward.Get())) return others;
    for (const auto& part : Vrumble::Reward::GetFullProcessed(Lend<IReward>(*reward)))
        if (auto base = std::dynamic_pointer_cast<IBaseReward>(part)) others.push_back(std::move(base));
    // The main part is a sole one, or a first one that can't be counted. A car and 500 gold leave
    // the gold; gold and fuel both stay; gold alone leaves nothing.
    const bool hasMain = others.size() == 1 || (!others.empty() && !dynamic_cast<ICountableReward*>(others[0].get()));
    if (hasMain) others.erase(others.begin());
    return others;
}

std::string Offer::Title() const {
    return OfferText(title);
}

std::string Offer::Subtitle() const {
    return OfferText(subtitle);
}

std::string Offer::Description() const {
    return OfferText(description);
}

std::string Offer::Info() const {
    return OfferText(info);
}

Sprite* Offer::GetIcon() const {
    auto* complex = dynamic_cast<BaseComplexScriptableReward*>(reward.Get());
    return complex ? complex->GetMiniature() : GetBigIcon();
}

// Price, discount, subtitle and info don't count here, and the case of the store id does, unlike
// in the slots.
bool Offer::operator==(const Offer& other) const {
    return storeId == other.storeId && Reward() == other.Reward() && Background() == other.Background() &&
           title.TextKey() == other.title.TextKey() && description.TextKey() == other.description.TextKey();
}

std::strong_ordering Offer::CompareTo(const Offer& other) const {
    // 10 gold with id "b" comes before 20 gold with id "a". Offers that tie here can still differ
    // by `==`, which looks at other fields.
    return std::tie(goldPrice, storeId) <=> std::tie(other.goldPrice, other.storeId);
}

// Leaves the offer itself unchanged: the caller gets the new asset and has to keep it. The entries
// are converted one by one to the type that both `Create` calls take.
std::shared_ptr<BaseScriptableReward> Offer_legacy::CreateRewardAsset() const {
    const std::vector<SerializableWealthReward_CustomIcon> entries(wealths.begin(), wealths.end());
    if (dropCarFromPool) return RandomCarComplexReward::Create(entries);
    return PresentableComplexWealthReward::Create(entries);
}

}  // namespace Vrumble
