/*
 * Tests how offers fill two slots, get paid and end, while the tests move the clock by hand. The
 * selector, or OfferSettings::CheckActualOfferId, puts store ids and due dates into the session's
 * actualOffer, and the two observers then give the offer of each slot. An offer that is bought,
 * out of time or whose car is already owned has a null price. The last test compares the promised
 * discounts with what the shop charges for the same goods.
 */
#include <gmock/gmock.h>
#include <cstdint>
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "GameTest.h"
#include "OnDisk.h"
#include "SetFields.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/profile/OfferInfo.h"
#include "app/profile/Profile.h"
#include "core/storage/SaveLoader.h"
#include "core/values/WeightedExtensions.h"
#include "economy/assets/RandomCarComplexReward.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/CarOfferBuilder.h"
#include "economy/offers/Offer.h"
#include "economy/offers/OfferProviders.h"
#include "economy/offers/OfferSettings.h"
#include "economy/offers/ScheduledDoubleOfferSelector.h"
#include "economy/offers/ScriptableOffer.h"
#include "economy/prices/IPrice.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/rewards/IRewardPack.h"
#include "economy/shop/FortuneWheelSettings.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopCategory.h"
#include "economy/shop/ShopItem.h"
#include "economy/wallet/Money.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/events/Disposable.h"
#include "engine/platform/Console.h"
#include "engine/time/DateTime.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

namespace {

class OffersTest : public GameTest {
protected:
    static void MoveClock(double hours) { clock.SetUtcTicks(clock.UtcTicks() + TimeSpan::FromHours(hours).ticks); }
    // Joins the ids of both slots, so "AC" means A in the first and C in the second.
    static std::string Slots() {
        const OfferInfo& record = Profile::Session().actualOffer;
        return record.firstOfferData.storeId + record.secondOfferData.storeId;
    }
    // Made anew for each use, as at a start of the game, so a schedule can go on only from what is
    // stored outside the selector.
    static ScheduledDoubleOfferSelector Selector() {
        return PlainJson::Read<ScheduledDoubleOfferSelector>(R"({
            "_schedule1": [{ "id": "A", "dueHours": 24 }, { "id": "B", "dueHours": 48 }],
            "_schedule2": [{ "id": "C", "dueHours": 72 }] })");
    }

    /// In gold, by the shop's smallest pack of each kind. A car is worth the cheapest box that often has it.
    static double WorthOf(const IBaseReward& reward) {
        // Anything without an amount is taken for a car, and its name is looked up in the
        // catalogue.
        if (const auto* countable = dynamic_cast<const ICountableReward*>(&reward))
            return WorthOf(*countable->Type(), countable->Amount());
        const bool isRare =
            VehicleCatalogue::GetCarAsset(reward.Type()->Name())->Metadata().GetRarity()->Name() == "Rare";
        // A car that isn't Rare is valued by the Epic Car Box, whatever its rarity. The box is
        // looked for in the first shop category, and at(0) throws if it isn't there.
        const auto isItsBox = [&](const ShopItem& item) {
            return item.Reward()->Name() == (isRare ? "Car Box" : "Epic Car Box");
        };
        return WorthOf(*ShopCatalog::Current().Categories().front().GetItems(isItsBox).at(0));
    }
    static double WorthOf(const ShopItem& item) {
        const auto& price = dynamic_cast<const IMoneyPrice&>(*item.Price());
        return WorthOf(*price.Type(), price.Amount());
    }
    // Gold is the unit and a bolt counts as two. Another kind is valued by its pack: if 500 bucks
    // cost 10 gold, 2000 bucks are worth 10 * 2000 / 500 = 40. The price of the pack is valued by
    // the same method, so it has to lead to gold or bolts for this to end.
    static double WorthOf(const WealthType& type, std::int64_t amount) {
        if (&type == &WealthType::Money::Gold) return double(amount);
        if (&type == &WealthType::Money::Bolts) return 2.0 * double(amount);
        ShopCategory* category = ShopCatalog::GetCategoryWith(type);
        ShopItem* pack = category ? category->GetClosestItem(type, 1) : nullptr;
        // A kind without a category or a pack of its own is looked for as the odd item of the last
        // category.
        if (!pack) ShopCatalog::Current().Categories().back().TryGetOddItem(pack);
        return WorthOf(*pack) * double(amount) / double(*ShopItemExtensions::AmountOf(pack));
    }
};

}  // namespace

TEST_F(OffersTest, SlotsFollowTheirSchedules) {
    std::string days;
    // A lasts one day and B two, so the first slot repeats every three days: A, B, B, A, B. C
    // lasts three days and follows itself.
    for (int day = 0; day < 5; ++day, MoveClock(24)) {
        Selector().Initialize();
        days += Slots() + " ";
        // On this day C ends and C comes again, which the ids can't show. Only a due date a full
        // 72 hours ahead proves that it was renewed.
        if (day == 3) {
            EXPECT_EQ(Profile::Session().actualOffer.secondOfferData.GetDueDate(),
                      DateTime::Now() + TimeSpan::FromHours(72));
        }
    }
    EXPECT_EQ(days, "AC BC BC AC BC ");
}

TEST_F(OffersTest, AnyStoredPositionLeadsToAnOffer) {
    // The first schedule has two entries, and both -1 and 2147483647 wrap round to the second, B.
    // The second schedule has one entry, so any index gives C. The last text breaks off inside a
    // key, and then its index1 isn't used either: the schedule starts from A.
    for (const auto& [file, slots] : {std::pair(R"({"index1": -1, "index2": -5})", "BC"),
                                      {R"({"index1": 2147483647})", "BC"},
                                      {R"({"index1": 1, "ind)", "AC"}}) {
        // Clears the record first, so that the selector must choose by the stored position instead
        // of keeping the offers in place.
        Profile::ActualizeOfferInfo({});
        SaveLoader::SaveText(ScheduledDoubleOfferSelector::kFileName, file);
        int complaints = 0;
        const Disposable listening = Console::Written().Subscribe(
            [&](const Console::Message& message) { complaints += message.type != LogType::Log; });
        Selector().Initialize();
        listening.Dispose();
        EXPECT_EQ(Slots(), slots) << file;
        // "AC" serves as the mark of the damaged file, so another row that expects it would need a
        // different test here.
        EXPECT_EQ(complaints > 0, std::string(slots) == "AC") << "only the damaged file is reported";
    }
}

TEST_F(OffersTest, AnOfferIsPaidOnceAndOnlyInItsTime) {
    OfferSettings::CheckActualOfferId();
    const OfferPointer first = OfferSettings::Take(OfferSettings::ObserveFirstOffer());
    const OfferPointer second = OfferSettings::Take(OfferSettings::ObserveSecondOffer());
    ASSERT_TRUE(first && second);
    const std::string id = first->StoreId();
    // The id is found in capitals too, so the lookup ignores case.
    EXPECT_EQ(OfferSettings::Current().GetOffer(ToUpper(id)), first);
    EXPECT_TRUE(OfferSettings::Current().GetOffer("0"));

    std::int64_t savedAtNotice = 0;
    // Reads the file at the moment of the notice: listeners may be told only when the goods are
    // already saved.
    const Disposable listening = first->Purchased().Add([&] { savedAtNotice = OnDisk(WealthType::Money::Bucks); });
    first->OnPurchase();
    listening.Dispose();
    EXPECT_GT(savedAtNotice, 0);
    EXPECT_FALSE(OfferSettings::Current().AvailableToShow());

    // Turning the clock back by a day must not bring the bought offer back, although its time
    // would not be over.
    MoveClock(-24);
    OfferSettings::CheckActualOfferId();
    EXPECT_TRUE(OfferInfo::IsPurchased(id));
    EXPECT_FALSE(first->GetPrice());
    EXPECT_FALSE(OfferSettings::Take(OfferSettings::ObserveFirstOffer()));
    EXPECT_EQ(OfferSettings::Take(OfferSettings::ObserveSecondOffer()), second) << "the other slot goes on";

    EXPECT_TRUE(second->GetPrice());
    // The 24 hours undo the step back, and the validity period then leads exactly to the due date.
    // At that very moment the offer must already be over.
    MoveClock(24 + second->ValidityPeriod());
    EXPECT_FALSE(second->GetPrice());
}

TEST_F(OffersTest, AnOfferThatIsExcludedForAGroupIsNotShownToIt) {
    OfferSettings& settings = OfferSettings::Current();
    // The number must match the group that is set below, or the exclusion never applies.
    SetFields(settings,
              R"({ "alternativeScheduleCondition": { "testName": "ab_009_casual", "abNumberCondition": 1 } })");
    SetReference(settings, "altenativeExcludedOffers", *Assets::Load<ScriptableOffer>("Offers/Starter"), {"#"});
    OfferSettings::CheckActualOfferId();
    EXPECT_TRUE(OfferSettings::Take(OfferSettings::ObserveFirstOffer()));
    // The slots aren't chosen again after this, so the exclusion has to work when an offer is
    // asked for, not only when it is scheduled.
    ABSeparator::SetGroup(ABTestNames::ab_009_casual, AbGroup(1, true));
    EXPECT_FALSE(OfferSettings::Take(OfferSettings::ObserveFirstOffer()));
    EXPECT_TRUE(OfferSettings::Take(OfferSettings::ObserveSecondOffer()));
}

TEST_F(OffersTest, ARandomCarThatWasWonElsewhereEndsItsOffer) {
    OfferSettings::CheckActualOfferId();
    const OfferPointer offer = OfferSettings::Take(OfferSettings::ObserveSecondOffer());
    ASSERT_TRUE(offer->HasUniqueReward());
    EXPECT_EQ(offer->GetSecondaryWealths().size(), 2u);
    // The car comes from the garage and not from the offer, which must notice that on its own,
    // without another CheckActualOfferId.
    Garage::OpenCar(offer->UniqueReward()->Type()->Name());
    EXPECT_FALSE(offer->GetPrice());
    EXPECT_FALSE(OfferSettings::Take(OfferSettings::ObserveSecondOffer()));
}

TEST_F(OffersTest, TheSecondOfferKeepsItsCarWhenTheFirstEnds) {
    OfferSettings::CheckActualOfferId();
    const std::string second = Profile::Session().actualOffer.secondOfferData.storeId;
    std::set<std::string> cars;
    for (int i = 0; i < 20; ++i, MoveClock(1)) {
        // Ends the first offer at another moment in each round. If the choice of the car depended
        // on that slot, the set would collect several names. Twenty rounds of an hour stay within
        // the 48 hours of the second offer.
        Profile::Session().actualOffer.firstOfferData.SetDueDate(DateTime::Now());
        // Each start of the game makes the offer anew.
        Offer offer(second, 10, 48, 0.5, RandomCarComplexReward::Create({}), nullptr, nullptr);
        offer.Init();
        cars.insert(offer.UniqueReward()->Type()->Name());
    }
    EXPECT_EQ(cars.size(), 1u);
}

TEST_F(OffersTest, ProvidersSendAnOfferOrFail) {
    std::vector<std::string> heard;
    // Each request ends in one of the two: an offer, or "none" when there is nothing to send.
    const OfferListener listener{[&](const OfferPointer& offer) { heard.push_back(offer->StoreId()); },
                                 [&] { heard.push_back("none"); }};
    OfferSettings::CheckActualOfferId();
    const OfferPointer first = OfferSettings::Take(OfferSettings::ObserveFirstOffer());
    // Disposed at once, so the answer must come during the subscription itself.
    OfferSettings::ObserveFirstOffer(listener).Dispose();
    const Disposable watch = first->Purchased_AsObservable().Subscribe([&](Unit) { heard.push_back("bought"); });
    first->OnPurchase();
    watch.Dispose();
    OfferSettings::ObserveFirstOffer(listener).Dispose();
    EXPECT_THAT(heard, testing::ElementsAre(first->StoreId(), "bought", "none"));

    const auto takeFrom = [](std::function<OfferPointer()> getter) {
        return OfferSettings::Take(
            OfferSettings::ObserveOffer_AfterPurchasesInitialized(std::make_shared<FuncOfferProvider>(getter)));
    };
    EXPECT_EQ(takeFrom([&] { return first; }), first);
    // An error in the getter must arrive as "no offer" and not get out to the caller.
    EXPECT_EQ(takeFrom([]() -> OfferPointer { throw DataError("no offer"); }), nullptr);
}

TEST_F(OffersTest, AnUpgradeOfferOwnsWhatTheCarLacks) {
    const CarOfferBuilder& builder = OfferSettings::Current().GetCarOfferBuilder();
    // Filled by BuildUpgradeOffer, besides the offer that it returns.
    CarOfferBuilder::UpgradeOfferConfig config;
    EXPECT_FALSE(builder.BuildUpgradeOffer(*VehicleCatalogue::GetCarAsset("Mamba"), 0, config)) << "locked";
    Garage::OpenCar("Mamba");
    // The car ends with 900, so the offer has to bring the missing 600 and not a fixed pack.
    Garage::SetBlueprints("Mamba", 300);
    const OfferPointer offer = builder.BuildUpgradeOffer(*VehicleCatalogue::GetCarAsset("Mamba"), 0, config);
    ASSERT_TRUE(offer && config.customWindow);
    EXPECT_EQ(offer->GoldPriceAmount(), 500);
    offer->Init();
    offer->OnPurchase();
    EXPECT_EQ(Garage::GetCarInfo("Mamba")->blueprints, 900);
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), 0) << "gold doesn't buy gold";
    EXPECT_FALSE(offer->GetPrice());
    // The purchase has covered what the car lacked, so there is nothing left to offer.
    EXPECT_FALSE(builder.BuildUpgradeOffer(*VehicleCatalogue::GetCarAsset("Mamba"), 0, config));
}

TEST_F(OffersTest, DiscountsAreTrueAndTheWheelKeepsAShare) {
    for (const OfferPointer& offer : OfferSettings::Current().GetOffers_Dev()) {
        double worth = 0;
        for (const auto& reward : dynamic_cast<IComplexReward&>(*offer->Reward()).Content()) worth += WorthOf(*reward);
        // If goods worth 1000 cost 400, the real discount is 0.6. The offer may then promise 0.56,
        // but not 0.61 and not 0.5: modest by up to 0.05, and never more than rounding above the
        // truth.
        const double real = 1 - offer->GoldPriceAmount() / worth;
        EXPECT_THAT(real - offer->Discount(), testing::AllOf(testing::Ge(-0.001), testing::Le(0.05)))
            << offer->StoreId();
    }
    auto sectors = FortuneWheelSettings::Current().GetWeightedRewards(8);
    // Adds up worth times weight, so dividing by the total weight gives the average of a spin.
    // With the factor 2, the limit of 25 means an average below 12.5 gold.
    double paid = 0;
    for (auto& sector : sectors)
        paid += 2 * sector.Weight() * WorthOf(dynamic_cast<const IBaseReward&>(*sector.GetReward()));
    EXPECT_LT(paid / GetTotalWeight(sectors), 25);
}

}  // namespace Vrumble
