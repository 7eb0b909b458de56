/*
 * Tests payments from the wallet, sales, whole purchases and what analytics and player groups make
 * of rewards. Pay turns the answer of a price into text, while Purchase::Provide takes the price
 * and hands over the reward in one go. The tests that count money expect exact balances, so each
 * must begin with an empty wallet.
 */
#include <gmock/gmock.h>

#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "economy/EconomyEvents.h"
#include "economy/assets/BaseComplexScriptableReward.h"
#include "economy/garage/Garage.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/Purchase.h"
#include "economy/prices/ScriptableMoneyPrice.h"
#include "economy/rewards/SimpleComplexReward.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "engine/types/Json.h"

using namespace Vrumble;
using testing::Pair;

namespace {

using Currency = WealthType::Money;

/// How a payment ends.
std::string Pay(IPrice& price) {
    // Stays if the price doesn't answer before Pay returns, so silence can be told from a refusal.
    std::string outcome = "no answer";
    price.Pay([&](const PurchaseResult& result) { outcome = result.GetLogInfo(); });
    return outcome;
}

struct Item : IPurchasableReward {
    std::shared_ptr<IPrice> GetPrice() override { return price; }
    std::shared_ptr<IReward> GetReward() override { return reward; }
    std::shared_ptr<IPrice> price;
    std::shared_ptr<IReward> reward;
};

}  // namespace

TEST(PricesTest, AreTakenFromTheWalletOrNotAtAll) {
    Money::Put(Currency::Gold, 10);
    // Two prices of zero: one in bucks can be paid from an empty wallet, while one without a
    // currency is refused in spite of its amount.
    MoneyPrice ten(&Currency::Gold, 10), nothing(&Currency::Bucks, 0), currencyless(nullptr, 0);
    EXPECT_EQ(Pay(ten), "SUCCESS\n");
    EXPECT_EQ(Pay(ten), "INSUFFICIENT_FUNDS\n");
    EXPECT_EQ(Pay(nothing), "SUCCESS\n");
    EXPECT_EQ(Pay(currencyless), "INSUFFICIENT_FUNDS\n");
    EXPECT_FALSE(currencyless.IsSufficientFunds());
    // Even a price that costs nothing needs somebody to answer to.
    EXPECT_THROW(nothing.Pay(nullptr), ArgumentError);
}

TEST(PricesTest, ASaleMakesANewPrice) {
    auto price = PlainJson::Read<SerializablePrice>(R"({"id": "Money.Bucks", "amount": 25})");
    // Before InitShowable there is no inner price to pay, which must end in an answer and not in a
    // crash.
    EXPECT_THAT(Pay(price), testing::EndsWith("invalid inner price"));
    price.InitShowable();
    const auto old = price.ResultPrice();
    // A sale is the share taken off, held between 0 and 1, and the result is rounded down: 25 *
    // 0.5 = 12.5 shows as 12, 1.5 counts as 1 and gives 0, and -0.2 counts as 0. Each sale starts
    // from the full 25, or the last one would still show 0.
    const std::pair<float, const char*> sales[] = {{0.5f, "12"}, {1.5f, "0"}, {-0.2f, "25"}};
    for (const auto& [sale, info] : sales) {
        price.SetSale(sale);
        EXPECT_EQ(price.Info(), info) << sale;
    }
    // Whoever took the price before the sale keeps an object that hasn't changed.
    EXPECT_EQ(old->Info(), "25");

    // Neither a price in boxes nor one for a store product can be paid from the wallet, and a sale
    // must not change that.
    for (const char* other : {R"({"id": "Box.Small", "amount": 1})", R"({"useIAP": true, "id": "gold.pack"})"}) {
        auto unpayable = PlainJson::Read<SerializablePrice>(other);
        unpayable.InitShowable();
        unpayable.SetSale(0.5f);
        EXPECT_FALSE(unpayable.IsSufficientFunds()) << other;
        EXPECT_THAT(Pay(unpayable), testing::Not(testing::StartsWith("SUCCESS"))) << other;
    }
}

TEST(PricesTest, APurchaseHandsOverWhatWasPaid) {
    Money::Put(Currency::Bucks, 10);
    Item item;
    item.price = std::make_shared<MoneyPrice>(&Currency::Bucks, 10);
    item.reward = WealthReward::FromType(&Currency::Gold, 3);
    std::vector<PurchaseResult::TYPE> results;
    // The 10 bucks are enough for the first round only. The second must neither take nor give
    // anything, so gold stays at 3 and doesn't become 6.
    for (int i = 0; i < 2; ++i)
        Purchase::Provide(item, [&](const PurchaseResult& result) { results.push_back(result.Code()); });
    EXPECT_THAT(results, testing::ElementsAre(PurchaseResult::TYPE::SUCCESS, PurchaseResult::TYPE::INSUFFICIENT_FUNDS));
    EXPECT_EQ(Money::Get(Currency::Gold), 3);
    // Reads the stored wealth anew, so the goods must be in the file and not just in memory.
    EXPECT_THAT(GeneralJson::Write(Wealth::Load()->GetMoney()), testing::HasSubstr(R"("Money.Gold": 3)"));
}

TEST(PricesTest, AFailingDisplayDoesNotComeBetweenThePriceAndItsGoods) {
    Money::Put(Currency::Bucks, 10);
    // Both notices now throw whenever they are sent, and the subscriptions stay for the rest of
    // the process.
    for (Event<>* notice : {&Money::OnMoneyChanged(), &Garage::Changed()})
        notice->Subscribe([] { throw DataError("nothing to show"); }).KeepForever();
    Item item;
    item.price = std::make_shared<MoneyPrice>(&Currency::Bucks, 10);
    // Blueprints come before gold, so an error that escaped from the first part would leave the
    // player without the second.
    item.reward = std::make_shared<SimpleComplexReward>(BaseRewardList{
        WealthReward::FromType(&WealthType::Stuff::Blueprints, 4), WealthReward::FromType(&Currency::Gold, 3)});
    Purchase::Provide(item, [](const PurchaseResult& result) { EXPECT_TRUE(result.IsSuccess()); });
    EXPECT_EQ(Money::CurrentBucks(), 0);
    EXPECT_EQ(Money::Get(Currency::Gold), 3);
}

TEST(PricesTest, AnalyticsHearWhatWasBought) {
    const MoneyPrice price(&Currency::Gold, 5);
    EventParams event = price.CreateAnalytics();
    SimpleComplexReward bundle(
        {WealthReward::FromType(&Currency::Bucks, 7), WealthReward::FromType(&Currency::Gold, 1)});
    // The first product has keys without a number and the second has keys ending in 1, so several
    // fit into one event.
    EventParamsExtensions::AddPurchasedProduct(event, &bundle);
    EXPECT_EQ(event.ToString(),
              "INAPP_PURCHASED_FOR_WEALTH: [currency, Money.Gold], [price, 5], [product_type, Money.], "
              "[product_subtype, Bucks], [product_amount, 7], [product_type1, Money.], [product_subtype1, Gold], "
              "[product_amount1, 1]");
}

TEST(RewardAssetsTest, OffersPaidInGoldGiveBoostersForIt) {
    SimpleComplexReward reward({WealthReward::FromType(&Currency::Gold, 10),
                                WealthReward::FromType(&Currency::Bucks, 100),
                                WealthReward::FromType(&Currency::Gold, 3)});
    // Changes the list in place. Each part in gold becomes 5000 of the booster, whether it was 10
    // or 3, and the other parts keep their places.
    BaseComplexScriptableReward::ReplaceGoldToVrumbleBooster(reward.Content());
    std::string texts;
    for (const auto& part : reward.Content()) texts += part->Type()->Name() + " " + part->Info() + ", ";
    EXPECT_EQ(texts, "VrumbleBooster_x2 5000, Bucks 100, VrumbleBooster_x2 5000, ");
}

TEST(RewardAssetsTest, FollowThePlayersGroup) {
    // Loaded once and asked twice, so the asset must look up the group at each call instead of
    // remembering it.
    auto* refill = Assets::Load<BaseScriptableReward>("Rewards/Refill");
    ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup());
    EXPECT_EQ(refill->Info(), "20");
    ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup(1, true));
    EXPECT_EQ(refill->Info(), "500");
}
