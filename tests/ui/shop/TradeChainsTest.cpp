#include <gmock/gmock.h>

#include <algorithm>
#include <array>
#include <cstddef>
#include <iostream>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "GameTest.h"
#include "app/profile/Profile.h"
#include "core/values/WeightedExtensions.h"
#include "economy/assets/RandomCarComplexReward.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/Offer.h"
#include "economy/offers/OfferSettings.h"
#include "economy/pipeline/Reward.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/ScriptableMoneyPrice.h"
#include "economy/rewards/IRewardPack.h"
#include "economy/rewards/ObsoleteWealthBox.h"
#include "economy/shop/FortuneWheelSettings.h"
#include "economy/shop/SaleSettings.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Assets.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/time/DateTime.h"
#include "ui/shop/machines/ToymachineView.h"
#include "ui/shop/machines/WheelOfFortuneWindow.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

/// Works out from the game's own data whether money can be made without riding. Whatever a player can do again and
/// again is a trade, and no way through the trades may lead from a currency to more of it.
class TradeChainsTest : public GameTest {
protected:
    /// Amounts by the currencies' ids.
    using Purse = std::array<double, 3>;

    struct Trade {
        std::string name;
        std::size_t currency;
        double price;
        Purse yield;  ///< on average
    };
    struct Chain {
        double returned = 0;  ///< for each one that is put in
        std::string firstTrade;
    };

    /// The most of a currency that comes back for one of it, when all else that a trade yields is traded on, too.
    static Chain BestChain(const std::vector<Trade>& trades, std::size_t currency) {
        constexpr int LongestChain = 200;
        Purse worth{};
        Chain best;
        for (int length = 0; length < LongestChain; ++length) {
            worth[currency] = 1;
            for (const Trade& trade : trades) {
                double returned = 0;
                for (std::size_t i = 0; i < worth.size(); ++i) returned += trade.yield[i] * worth[i] / trade.price;
                if (trade.currency != currency) {
                    worth[trade.currency] = std::max(worth[trade.currency], returned);
                } else if (returned > best.returned) {
                    best = {returned, trade.name};
                }
            }
        }
        return best;
    }

    static void Add(Purse& sum, const Purse& part, double times) {
        for (std::size_t i = 0; i < sum.size(); ++i) sum[i] += part[i] * times;
    }
    static Trade Priced(std::string name, const IPrice& price, const Purse& yield) {
        const auto& money = dynamic_cast<const IMoneyPrice&>(price);
        EXPECT_GT(money.Amount(), 0) << name;
        return {std::move(name), std::size_t(money.Type()->Id()), double(money.Amount()), yield};
    }

    /// The money in rewards that are handed over as they are, with every box opened.
    Purse YieldOf(const RewardList& rewards) {
        CountableRewardList amounts;
        ShowableRewardList others;
        Reward::Split(rewards, amounts, others);
        Purse yield{};
        for (const auto& amount : amounts) {
            if (const auto* money = dynamic_cast<const WealthType::Money*>(amount->Type())) {
                yield.at(std::size_t(money->Id())) += double(amount->Amount());
            } else if (auto* kind = dynamic_cast<WealthType::Box*>(amount->Type())) {
                ObsoleteWealthBox box(*kind);
                Add(yield, AverageOf(box, kind), double(amount->Amount()));
            }
        }
        for (const auto& other : others)
            if (auto* box = dynamic_cast<IRewardBox*>(other.get())) Add(yield, AverageOf(*box, box), 1);
        return yield;
    }
    /// What the rewards yield after what this player can't use has been made up for.
    Purse ProcessedYieldOf(const RewardList& rewards) {
        const ShowableRewardList processed = Reward::GetFullProcessed(rewards);
        return YieldOf({processed.begin(), processed.end()});
    }
    Purse AverageOf(IRewardBox& box, const void* identity) {
        constexpr int Openings = 400;  // that gives the average within a few per cent
        if (!boxYields.contains(identity)) {
            Purse average{};
            for (int i = 0; i < Openings; ++i) Add(average, ProcessedYieldOf({box.OpenReward()}), 1.0 / Openings);
            boxYields[identity] = average;
        }
        return boxYields[identity];
    }

    std::vector<Trade> TradesDuring(SaleSettings::SaleInfo* sale) {
        std::vector<Trade> trades;
        for (ShopCategory& category : ShopCatalog::Current().Categories()) {
            category.ApplySale(sale);
            std::vector<ShopItem*> items = category.GetItems(&ShopItem::IsAvailable);
            if (ShopItem* filler = nullptr; category.TryGetOddItem(filler) && filler->IsAvailable())
                items.push_back(filler);
            for (ShopItem* item : items)
                trades.push_back(Priced(item->Reward()->Name(), *item->Price(), YieldOf({item->GetReward()})));
        }

        const auto& wheel = *Assets::Load<WheelOfFortuneWindow>("Prefabs/UI/WheelOfFortuneWindow");
        auto sectors = FortuneWheelSettings::Current().GetWeightedRewards(wheel.SectorCount());
        Purse spin{};
        for (auto& sector : sectors)
            Add(spin, ProcessedYieldOf(RewardList(wheel.PaidSpinMultiplier, Lend<IReward>(sector))),
                sector.Weight() / GetTotalWeight(sectors));
        trades.push_back(Priced("Wheel", wheel.SpinPrice(), spin));

        // A machine for cars runs once for each car that the player lacks.
        const auto machines = Assets::LoadAll<ToymachineView>("Prefabs/UI/Machines");
        EXPECT_THAT(machines, testing::Not(testing::IsEmpty()));
        for (const ToymachineView* machine : machines)
            if (machine->Prize() && !dynamic_cast<const RandomCarComplexReward*>(machine->Prize()))
                trades.push_back(
                    Priced(machine->MachineName(), machine->Price(), ProcessedYieldOf({machine->Prize()->Share()})));
        return trades;
    }

    /// Null for the time without a sale, then each of them.
    static std::vector<SaleSettings::SaleInfo*> AllSales() {
        std::vector<SaleSettings::SaleInfo*> sales{nullptr};
        for (SaleSettings::SaleInfo* sale; SaleSettings::Current().TryGetSaleInfo(SaleSettings::sessionOffset, sale);) {
            sales.push_back(sale);
            clock.SetUtcTicks(clock.UtcTicks() + TimeSpan::FromHours(sale->Duration() + 1).ticks);
        }
        return sales;
    }

    std::map<const void*, Purse> boxYields;  ///< for the garage as it is
};

TEST_F(TradeChainsTest, NoneMakesMoreOfACurrencyThanItCosts) {
    Console::SetPrintsErrorsOnly(true);  // each box writes a line
    const std::vector<SaleSettings::SaleInfo*> sales = AllSales();
    ASSERT_GT(sales.size(), 1u);
    const auto check = [&](const std::string& player) {
        boxYields.clear();
        std::array<Chain, 3> best;
        for (std::size_t i = 0; i < sales.size(); ++i) {
            const std::vector<Trade> trades = TradesDuring(sales[i]);
            for (std::size_t currency = 0; currency < best.size(); ++currency)
                if (const Chain chain = BestChain(trades, currency); chain.returned > best[currency].returned)
                    best[currency] = {chain.returned, chain.firstTrade + (i ? Format(" in sale {0}", i) : "")};
        }
        for (const WealthType* currency : WealthType::AllMoney()) {
            const Chain& chain = best.at(std::size_t(currency->Id()));
            const std::string finding = Format("{0}: 100 {1} come back as {2:N0}, beginning with {3}", player,
                                               currency->Name(), 100 * chain.returned, chain.firstTrade);
            std::cout << finding << '\n';
            EXPECT_LT(chain.returned, 1) << finding;
        }
    };

    check("a new player");
    // What is too much for a car is paid in bucks, and a box of cars that has nothing left gives gold.
    const int full = CarUpgradeSettings::Current().GetMaxTotalBlueprints();
    Garage::UnlockAll();
    for (const int missing : {1, 0}) {
        for (const std::string& car : RewardType::GetAllCarNames()) Garage::SetBlueprints(car, full - missing);
        check(missing ? "all cars nearly full" : "all cars full");
    }
}

TEST_F(TradeChainsTest, AGainIsFoundAlsoWhenItTakesEveryCurrency) {
    // 100 bucks give 60 bucks and 2 bolts, these 5 gold, and these 40 bucks or a little more.
    const auto ring = [](double bucksForFiveGold) {
        return BestChain({{"box", 0, 100, {60, 0, 2}},
                          {"gold", 2, 2, {0, 5, 0}},
                          {"bucks", 1, 5, {bucksForFiveGold, 0, 0}},
                          {"dear bucks", 1, 10, {50, 0, 0}}},
                         0);
    };
    EXPECT_NEAR(ring(39).returned, 0.99, 1e-9);
    EXPECT_NEAR(ring(41).returned, 1.01, 1e-9);
    EXPECT_EQ(ring(41).firstTrade, "box");
}

TEST_F(TradeChainsTest, OffersAndAdvertsCannotBeRepeated) {
    constexpr int Tries = 20;
    OfferSettings& offers = OfferSettings::Current();
    for (const std::string& id : OfferSettings::GetOfferNames()) {
        offers.GetOffer(id)->OnPurchase();
        EXPECT_FALSE(offers.GetOffer(id)->GetPrice()) << id;
        EXPECT_TRUE(OfferInfo::IsPurchased(id)) << id << " would be for sale again after a restart";
    }

    Garage::UnlockAll();
    for (const auto& [name, car] : VehicleCatalogue::PlayableVehicles()) {
        CarOfferBuilder::UpgradeOfferConfig config;
        // So near the top, blueprints are most likely to be paid in bucks and to leave the car as it was.
        Garage::SetBlueprints(name, CarUpgradeSettings::Current().GetMaxTotalBlueprints() - 2);
        offers.GetCarOfferBuilder().BuildUpgradeOffer(*car, 0, config)->OnPurchase();
        EXPECT_FALSE(offers.GetCarOfferBuilder().BuildUpgradeOffer(*car, 0, config)) << name;
    }

    SponsorContent& ladder = Wealth::Total().GetSponsorContent();
    int boxes = 0, spins = 0;
    for (int i = 0; i < Tries; ++i) {
        ladder.WatchingAdsSucceed();
        boxes += ladder.GetBox() != nullptr;
        spins += Profile::Session().TrySpendFreeWheelSpin();
    }
    EXPECT_EQ(boxes, SponsorContent::ViewsToBigBox);
    EXPECT_LE(spins, 1);
}

}  // namespace Vrumble
