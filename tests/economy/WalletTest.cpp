/*
 * Checks the wallet and what is saved along with it: money, boxes, sponsored adverts, claimed
 * rewards and fuel. Tests change the running wallet through Money, Wealth::Total() or a reward,
 * then look either at it or at a second one from Wealth::Load(), which shows what a restart would
 * find. Nothing here asks for a save, so the changes must have reached the storage by themselves.
 * Fuel and adverts depend on the test clock, which is moved by hand.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "core/app/PlatformConditioned.h"
#include "core/storage/SaveLoader.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Wealth.h"

using namespace Vrumble;
using testing::HasSubstr;
using testing::Not;

namespace {

using Currency = WealthType::Money;

/// The wallet as the game finds it after a restart.
std::string StoredWallet() {
    return GeneralJson::Write(Wealth::Load()->GetMoney());
}

class WalletTest : public GameTest {
protected:
    WalletTest() {
        subscriptions.Add(Money::OnMoneyChanged().Subscribe([this] { ++changes; }));
    }
    // Returns the count and resets it, so each check covers the notifications since the previous
    // one.
    int Changes() { return std::exchange(changes, 0); }

    int changes = 0;
    // Declared after the counter, so it is destroyed first, while the counter its callback writes
    // to still exists.
    DisposableSet subscriptions;
};

}  // namespace

TEST_F(WalletTest, SpendsWhatItHasAndNoMore) {
    Money::Put(Currency::Gold, 30);
    EXPECT_FALSE(Money::TrySpend(Currency::Gold, 31));
    EXPECT_EQ(Money::Get(Currency::Gold), 30);
    // One notification for the Put; the refused spending sends none.
    EXPECT_EQ(Changes(), 1);
    EXPECT_TRUE(Money::TrySpend(Currency::Gold, 30));
    EXPECT_TRUE(Money::TrySpend(Currency::Bolts, 0)) << "nothing is always there";
    // Spending 0 of a currency succeeds and notifies as well, hence two.
    EXPECT_EQ(Changes(), 2);

    Money::Put(Currency::Gold, 30);
    EXPECT_EQ(Money::SpendAllOrPart(Currency::Gold.FullName(), 100), 30u);
    EXPECT_EQ(Changes(), 2);
    // An empty wallet gives 0 and, unlike the spending of 0 above, sends no notification.
    EXPECT_EQ(Money::SpendAllOrPart(Currency::Gold.FullName(), 100), 0u);
    EXPECT_EQ(Changes(), 0);
    Money::Settle();

    Money::Put(Currency::Gold, std::numeric_limits<std::int64_t>::max());
    // The sum stays at the largest value instead of overflowing into a negative one.
    Money::Put(Currency::Gold, 1);
    EXPECT_EQ(Money::Get(Currency::Gold), std::numeric_limits<std::int64_t>::max());
}

TEST_F(WalletTest, KeepsGainsBackUntilTheyAreCollected) {
    Money::PutToBuffer(WealthReward(&Currency::Gold, 5));
    Money::PutToBuffer(WealthReward(&Currency::Bolts, 1));
    Money::PutToBuffer(WealthReward(&Currency::Gold, 2));
    EXPECT_EQ(Money::Get(Currency::Gold), 0);
    EXPECT_EQ(Changes(), 0);
    Money::ReleaseBuffer();
    EXPECT_EQ(Money::Get(Currency::Gold), 7);
    // Three gains were buffered, but the two of gold are merged into 5 + 2, so two notifications
    // go out.
    EXPECT_EQ(Changes(), 2) << "one for each kind";
    EXPECT_THAT(StoredWallet(), HasSubstr(R"("Money.Gold": 7)"));
}

TEST_F(WalletTest, HandsOutBoxesInTheOrderOfTheirKinds) {
    WealthType::Box::Great.Gain(2);
    WealthType::Box::Small.Gain(1);
    WealthType::Box::Small.Gain(0);
    std::string names, name;
    while (Money::PullAnyBox(name)) names += name + " ";
    EXPECT_EQ(names, "Box.Great Box.Great Box.Small ");
    // The pull that fails, and so ends the loop, also clears the name.
    EXPECT_EQ(name, "");
}

TEST_F(WalletTest, GivesABigBoxForTheFifthAdvert) {
    PlatformConditioned::OnDevObjAppears();  // an hour has ten seconds then
    SponsorContent& adverts = Wealth::Total().GetSponsorContent();
    EXPECT_EQ(adverts.GetBox(), nullptr);
    for (int i = 0; i < 5; ++i) adverts.WatchingAdsSucceed();
    // Each GetBox takes one box away: four small ones for the first four adverts, then the big
    // one.
    for (int i = 0; i < 4; ++i) EXPECT_EQ(adverts.GetBox(), &WealthType::Box::SmallAds);
    EXPECT_EQ(adverts.GetBox(), &WealthType::Box::BigAds);

    EXPECT_EQ(adverts.Cooldown(), 120);
    adverts.WatchingAdsSucceed();
    // An advert watched during the cooldown earns no box, and it isn't made up for later; another
    // one has to be watched once the 120 seconds are over.
    EXPECT_FALSE(adverts.HasAvailableBox());
    clock.Advance(120);
    adverts.WatchingAdsSucceed();
    EXPECT_TRUE(adverts.HasAvailableBox());
}

TEST_F(WalletTest, RemembersClaimedRewards) {
    Wealth& wealth = Wealth::Total();
    EXPECT_TRUE(wealth.IsMissionRewardGainedAtLevel(0));
    EXPECT_FALSE(wealth.HasUnclaimedRewardSince(0));
    wealth.OnGainedMissionReward(1);
    wealth.OnGainedTimelineReward(70);
    const auto restarted = Wealth::Load();
    // Claiming mission reward 1 makes level 2 count as gained, while a later reward is still open.
    // Timeline rewards are remembered one by one: 70 says nothing about 1.
    EXPECT_TRUE(restarted->IsMissionRewardGainedAtLevel(2));
    EXPECT_TRUE(restarted->HasUnclaimedRewardSinceMission(2));
    EXPECT_TRUE(restarted->IsOldTimelineRewardGained(70));
    EXPECT_FALSE(restarted->IsOldTimelineRewardGained(1));
}

TEST_F(WalletTest, ReadsFilesThatLackMuch) {
    SaveLoader::SaveText(Wealth::kFileName, R"({"Money": {"wallet": {"Money.Gold": 9}}})");
    EXPECT_THAT(StoredWallet(), HasSubstr(R"("Money.Gold": 9)"));
    const auto wealth = Wealth::Load();
    // Sections that the file lacks get the values of a new player.
    EXPECT_EQ(wealth->GetFuel().CurrentValue(), 50);
    EXPECT_EQ(wealth->GetGarage().LastUsedCar(), "Juggernaut");

    // Here a section is present but of the wrong type. That rejects the whole file, so the gold,
    // though readable, is gone too.
    SaveLoader::SaveText(Wealth::kFileName, R"({"Money": {"wallet": {"Money.Gold": 9}}, "Garage": 3})");
    EXPECT_THAT(StoredWallet(), Not(HasSubstr("Gold"))) << "half of a damaged file is worse than nothing";
}

/// A full tank of 50. A ride takes 10, and 1 comes back in three minutes.
class FuelTest : public GameTest {
protected:
    FuelTest() { ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup()); }

    // Refers to the fuel of the running wallet, not to a copy, so the changes made here are seen
    // by the rest of the game code.
    Fuel& fuel = Wealth::Total().GetFuel();
};

TEST_F(FuelTest, ComesBackWithTimeUntilTheTankIsFull) {
    EXPECT_TRUE(fuel.IsFull());
    EXPECT_TRUE(fuel.TrySpendForRide());
    EXPECT_EQ(fuel.CurrentValue(), 40);
    clock.Advance(179);
    // After 179 of 180 seconds the tank holds just under 41, and WholeCurrent rounds down.
    EXPECT_EQ(fuel.WholeCurrent(), 40);
    clock.Advance(1);
    EXPECT_EQ(fuel.WholeCurrent(), 41);
    clock.Advance(1e6);
    EXPECT_EQ(fuel.CurrentValue(), 50);

    // Adds a full tank of 50 on top of the 50 that are there. Time neither adds to the 100 nor
    // trims them.
    fuel.AddToFull();
    clock.Advance(1e6);
    EXPECT_EQ(fuel.CurrentValue(), 100) << "what is beyond a full tank stays";
    fuel.Add(std::numeric_limits<float>::quiet_NaN());
    EXPECT_EQ(fuel.CurrentValue(), 100);

    clock.SetUtcTicks(clock.UtcTicks() - TimeSpan::TicksPerDay);
    EXPECT_TRUE(fuel.TrySpend(60));
    // Below a full tank the time passed matters again. A day backwards, taken as negative time,
    // would cost 86400 / 180 = 480 units.
    clock.SetUtcTicks(clock.UtcTicks() - TimeSpan::TicksPerDay);
    EXPECT_EQ(fuel.CurrentValue(), 40) << "a clock that was set back takes nothing";
}

TEST_F(FuelTest, SomePlayersRideForFree) {
    EXPECT_TRUE(fuel.TrySpend(50));
    ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup(1, true));
    EXPECT_TRUE(fuel.IsFull());
    EXPECT_TRUE(fuel.TrySpendForRide());
    EXPECT_FALSE(RewardType::IsAvailable(&WealthType::Stuff::Fuel));
    // The free ride has taken nothing, and the tank only reports itself as full: the stored value
    // is still 0.
    EXPECT_EQ(fuel.CurrentValue(), 0);
}

TEST_F(FuelTest, ARideNeedsAllOfItsCost) {
    EXPECT_TRUE(fuel.TrySpend(40));
    EXPECT_TRUE(fuel.IsEnoughToRide());
    // Exactly 10 was enough. At 9.99 the ride is refused, and the rest stays in the tank.
    fuel.Add(-0.01f);
    EXPECT_EQ(fuel.WholeCurrent(), 9);
    EXPECT_FALSE(fuel.TrySpendForRide());
    EXPECT_FLOAT_EQ(fuel.CurrentValue(), 9.99f);
}
