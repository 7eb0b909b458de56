/*
 * Plays the economy as a customer meets it: rewards of missions, an empty tank, purchases, and
 * pictures of the shop's windows. A tour wraps the Player in a Visitor, sets up progress and money
 * with BecomeCustomer, and only then enters the menu. The checks compare balances and the garage
 * before and after a press, instead of trusting what the screen says. The steps build on each
 * other, since each press needs the window and the money that the one before has left.
 */
#include <cstdint>
#include <memory>
#include <string>
#include <utility>

#include "Player.h"
#include "Sight.h"
#include "Tour.h"
#include "Visitor.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbGroup.h"
#include "app/profile/Profile.h"
#include "core/names/Literals.h"
#include "core/storage/CustomPrefs.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/Offer.h"
#include "economy/offers/OfferSettings.h"
#include "economy/prices/IPrice.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/rewards/IReward.h"
#include "economy/rewards/UniqueReward.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopCategory.h"
#include "economy/shop/ShopItem.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Assets.h"
#include "engine/base/Format.h"
#include "engine/platform/SystemLanguage.h"
#include "engine/scene/Scenes.h"
#include "ride/GameMode.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/SimpleWindow.h"
#include "ui/framework/windows/WindowsProvider.h"
#include "ui/ride/end/StatsScreen.h"
#include "ui/shop/fuel/RefuelWindow.h"
#include "ui/shop/offers/OnetimeOfferWindow.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

namespace {

// Call it before EnterMenu, so that the menu starts with this progress and money. The amounts are
// added to what the wallet holds.
void BecomeCustomer(int bucks, int gold, int bolts) {
    Profile::SetTutorialStep(int(Tutorial::Step::End));
    ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::Die, 2);
    // A tip would halt the rides that these tours crash through.
    for (const char* tip : {"Tutorial.WeaponTip", "Tutorial.PowerupTip"}) CustomPrefs::SetBool(tip, false);
    Money::Put(WealthType::Money::Bucks, bucks);
    Money::Put(WealthType::Money::Gold, gold);
    Money::Put(WealthType::Money::Bolts, bolts);
}

/// Wrecks the car until nobody revives it, and goes on to the results.
void CrashToResults(Visitor& shopper) {
    // Gives up after 40 rounds of 0.7 s, or 28 seconds, without saying so; the caller notices when
    // its next button is missing.
    for (int i = 0; i < 40 && !Scenes::FindFirst<StatsScreen>(); ++i) {
        // Wrecks the car anew after each revival, but not while there is no car in the game.
        if (GameMode::IsPlaying() && CarExtensions::IsInGame(VehicleRegistry::CurrentPlayer())) shopper.player.Wreck();
        shopper.player.Wait(0.7);
        // Taps near the left edge to go on, and holds back while rewards are being shown.
        if (!GameMode::IsPlaying() && !RewardShower::IsBusy()) shopper.player.Tap(0.02f, 0.5f);
    }
}

/// Until the results have paid all and offer that button.
int CollectResults(Visitor& shopper, const std::string& button, const std::string& film) {
    int collected = 0;
    // The button may be in reach before the first reward appears, so at least 6 rounds, or 3
    // seconds, are spent looking for rewards. After 60 rounds, or 30 seconds, it gives up.
    for (int i = 0; i < 60 && (i < 6 || !Sight::Reach(button)); ++i) {
        collected += shopper.Collect(film);
        shopper.player.Wait(0.5);
    }
    return collected;
}

/// Five missions, each with its reward; then home, where the box of the fifth opens.
void PlayFirstRewards(Player& player) {
    Visitor shopper(player);
    BecomeCustomer(0, 0, 0);
    shopper.EnterMenu();
    shopper.ClearMenu();
    shopper.Press("Play");
    for (int mission = 1; mission <= 5; ++mission) {
        shopper.WaitFor("Go");
        shopper.Press("Go");
        // Nobody drives for the mission. It is passed over once the ride runs, and the crash then
        // leads to the results that pay for it.
        MissionController::SkipMission();
        MissionController::AllowCompleteCurrentMission();  // as the end of a story ride does
        CrashToResults(shopper);
        // The fifth round goes home instead of into another ride, because its box is opened there.
        const std::string next = mission < 5 ? "Again" : "Home";
        Visitor::Expect(CollectResults(shopper, next, Format("mission{0}", mission)) > 0,
                        "the mission's reward is shown");
        shopper.Press(next);
    }
    shopper.EnterMenu();
    Visitor::Expect(shopper.Collect("box") > 0, "the box opens at home");
    // The customer began with nothing, so the 600 bucks and the car can only come from the
    // rewards.
    Visitor::Expect(Garage::IsCarOpened("Sandy") && Money::CurrentBucks() >= 600, "the missions have paid");
}

/// A tank lasts five rides.
void PlayOutOfFuel(Player& player) {
    Visitor shopper(player);
    BecomeCustomer(0, 0, 0);
    // Fixes the group of the test before the menu opens, so that the tour doesn't depend on where
    // the player would be sorted.
    ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup(0, false));
    Fuel& fuel = Wealth::Total().GetFuel();
    fuel.SetDefaultValue();
    shopper.EnterMenu();
    shopper.ClearMenu();
    shopper.Film("menu");
    shopper.Press("Play");
    for (int ride = 1; ride <= 5; ++ride) {
        shopper.WaitFor("Go");
        if (ride == 5) shopper.Film("before-go");
        shopper.Press("Go");
        CrashToResults(shopper);
        CollectResults(shopper, "Again", "");
        // After the fifth ride this leads to the offer to refuel instead of a new ride, which is
        // why Watch comes next.
        shopper.Press("Again");
    }
    shopper.Film("refuel");
    shopper.Press("Watch");
    shopper.WaitFor("Go");
    shopper.Press("Go");
    Visitor::Expect(GameMode::IsPlaying() && fuel.WholeCurrent() == 40, "the sixth ride starts after the advert");
}

/// Buys every item. Each takes its price, and those that hold money bring just that.
void BuyEveryItem(Visitor& shopper) {
    for (ShopCategory& category : ShopCatalog::Current().Categories()) {
        for (ShopItem* item : category.GetAvailableItems()) {
            const std::string name = item->Reward()->Name();
            // Drags in one direction only, so the items must come in the order in which the shop
            // shows them.
            for (int i = 0; i < 10 && !Sight::Reach(name); ++i) shopper.Drag(-400);
            // A price that isn't in money throws here, as the cast is to a reference. The casts to
            // pointers below give null instead, for goods that can't be counted or aren't money.
            const auto& price = dynamic_cast<const IMoneyPrice&>(*item->Price());
            const auto* pack = dynamic_cast<const ICountableReward*>(item->Reward());
            const WealthType* goods = pack ? dynamic_cast<const WealthType::Money*>(pack->Type()) : nullptr;
            // Both balances are read before the purchase. With 500 before and a price of 120,
            // exactly 380 must be left.
            const std::int64_t had = price.Type()->GetCurrent(), hadGoods = goods ? goods->GetCurrent() : 0;
            shopper.Press(name);
            shopper.Press("Buy");
            Visitor::Expect(price.Type()->GetCurrent() == had - price.Amount(), name + " takes its price");
            Visitor::Expect(!goods || goods->GetCurrent() == hadGoods + pack->Amount(), name + " arrives");
            shopper.Collect();
            shopper.Press("Ok");
            // Collects once more, for a reward that shows up only after the Ok and would cover the
            // next item.
            shopper.Collect();
        }
    }
}

void PlayShopping(Player& player) {
    Visitor shopper(player);
    BecomeCustomer(5000, 0, 1000);
    Wealth::Total().OnGainedTimelineReward(2);
    shopper.EnterMenu();

    // From too little gold to a pack, and back to the offer.
    shopper.Press("Buy offer", 1.6);
    // There is no gold yet, so the first press led to a pack of gold. It costs 10 of the 1000
    // bolts and brings 20 gold.
    shopper.Press("Buy");
    Visitor::Expect(Money::Get(WealthType::Money::Gold) == 20 && Money::Get(WealthType::Money::Bolts) == 990,
                    "the smallest pack of gold");
    shopper.Press("Buy offer");
    shopper.Film("confirm-offer");
    // Up to 4 of the 9 gold allowed below may come from the box, so the price has to take at least
    // 15 of the 20.
    shopper.Press("Buy");
    // The offer's box may hold up to 4 gold.
    Visitor::Expect(Money::Get(WealthType::Money::Gold) <= 9 && Money::CurrentBucks() >= 5500, "the offer is bought");
    shopper.Collect();
    shopper.Press("Ok");
    shopper.ClearMenu();

    // Tops up the gold for the machines, the wheel and the whole shop that follow.
    Money::Put(WealthType::Money::Gold, 3000);
    shopper.Press("menu.machines");
    // The currencies stand in the order of the machines, because the drag at the end of a round
    // brings the next one into view.
    for (const WealthType* currency :
         {&WealthType::Money::Bucks, &WealthType::Money::Bolts, &WealthType::Money::Gold}) {
        const std::size_t cars = Garage::GetBlueprintableCars().size();
        const std::int64_t had = currency->GetCurrent();
        // Waits for the claw to finish, so that the car is there to be collected.
        shopper.Press("Grab", 4.2);
        Visitor::Expect(
            shopper.Collect() == 1 && Garage::GetBlueprintableCars().size() == cars + 1 && currency->GetCurrent() < had,
            "a car for " + currency->Name());
        shopper.Drag(-440);
    }
    for (const char* button : {"Back", "Wheel"}) shopper.Press(button);
    // No free spin may be left after the first, so the second has to go without one.
    for (int spin = 0; spin < 2; ++spin) {
        shopper.Press("Spin", 4.3);
        Visitor::Expect(shopper.Collect() > 0 && !Profile::Session().HasFreeWheelSpin(), "a prize of the wheel");
    }
    for (const char* button : {"Back", "menu.shop", "Free boxes"}) shopper.Press(button);
    for (int box = 0; box < 5; ++box) {
        shopper.Press("Take");
        Visitor::Expect(shopper.Collect() == 1, "a free box");
    }
    // Comes last, as it spends what the steps before still needed.
    BuyEveryItem(shopper);
    shopper.Film("all-bought");
}

// Walks through the windows on one fixed path, where each step starts in the window that the last
// one left open. A new step must therefore end where the next expects to be. The moving scenes are
// added only if isWhole.
void FilmShopWindows(Visitor& shopper, bool isWhole) {
    const auto show = [&](std::initializer_list<const char*> buttons, const char* name) {
        for (const char* button : buttons) shopper.Press(button);
        shopper.Film(name);
    };
    show({}, "menu");
    show({Sight::Reach("Second offer") ? "Second offer" : "First offer"}, "offer");  // its car may have been won
    show({"Close", "menu.shop"}, "shop");
    show({"Free boxes"}, "free-boxes");
    show({"Close", "Small Box"}, "confirm");
    show({"Cancel", "Info"}, "popup");
    show({"Cancel", "Gold"}, "shop-gold");
    // The wallet was set to 100 bolts for this round, so that this pack brings up the notice
    // instead of a purchase.
    show({"Gold 300"}, "not-enough");
    show({"Ok", "Back", "Wheel"}, "wheel");
    if (isWhole) {
        // Waits just 0.1 s, so the filming starts while the wheel is turning. PlayShopping waits
        // 4.3 s for the same press, as it wants the prize alone.
        shopper.Press("Spin", 0.1);
        shopper.Film("spin", 3, 1.1);
        shopper.player.Wait(1);
        shopper.Collect("prize");
    }
    show({"Back", "menu.machines"}, "machines");
    if (isWhole) {
        shopper.Drag(-440);
        // The short wait again, to catch the claw at work before the car appears.
        shopper.Press("Grab", 0.1);
        shopper.Film("claw", 4, 0.9);
        shopper.Film("car", 2, 0.3);
        shopper.Collect("car");
    }
    show({"Back", "Workshop"}, "workshop");
    show({"Upgrade Offer"}, "upgrade-offer");
    show({"Buy offer"}, "gold-notice");
    // The proposal follows the notice by itself, so time has to pass and no button is pressed for
    // it.
    shopper.player.Wait(1);
    show({}, "proposal");
    for (const char* button : {"Close", "Close", "Back"}) shopper.Press(button);
    if (!isWhole) return;

    // One reward is made for this list and shared by it; the other belongs to the loaded asset and
    // is merely lent.
    const RewardList rewards{std::make_shared<UniqueReward>("Skin.Stag.winter"),
                             Lend<IReward>(*Assets::Load<BaseScriptableReward>("Rewards/Supply Bag"))};
    RewardShower::ShowReward(RewardBundle::FromRawReward(rewards, RewardGainPolicy::Manually));
    shopper.Collect("rewards");
    WealthType::Box::Great.Gain();
    // The box was gained behind the menu's back, so the window has to be refreshed before the box
    // can fall.
    NavigableWindow::Main()->Refresh();
    shopper.Film("box-falls", 2, 0.33);
    shopper.Collect("box");
    // This window is created here, so it is also destroyed here. It needs its offer before it is
    // shown.
    auto& instant = *SimpleWindow::LoadAndCreate<OnetimeOfferWindow>(WindowsProvider::WindowParent());
    instant.Assign(OfferSettings::Current().InstantOffer());
    instant.Show();
    shopper.Film("instant-offer", 1, 0.4);
    instant.CloseAndDestroy();
    // This one already lies in the scene and just has to be made visible.
    ViewExtensions::Show(Scenes::FindFirst<RefuelWindow>());
    shopper.Film("refuel", 1, 0.4);
}

/// Every window in both languages and three shapes of screen, during a sale. What moves is filmed on the first shape.
void ShowShopWindows(Player& player) {
    Visitor shopper(player);
    BecomeCustomer(18240, 0, 0);
    Wealth::Total().OnGainedTimelineReward(2);
    shopper.EnterMenu();
    Profile::Session().sessionsCount = 3;
    for (const auto& [language, code] : {std::pair(SystemLanguage::English, "en"), {SystemLanguage::Russian, "ru"}})
        for (const auto& [width, height] : {std::pair(1280, 720), {1600, 720}, {1280, 960}}) {
            // Put adds, so the difference brings the balance to 140 whatever the last round left:
            // 110 more if 30 remain, 60 less if there are 200. That keeps the pictures of all
            // rounds alike.
            Money::Put(WealthType::Money::Gold, 140 - Money::Get(WealthType::Money::Gold));
            Money::Put(WealthType::Money::Bolts, 100 - Money::Get(WealthType::Money::Bolts));
            player.SetLanguage(language).SetScreen(width, height);
            // Loads the menu anew after the language and the size have changed, so that its
            // windows are built for both.
            Scenes::Load(Literals::SCENE::MENU.index);
            shopper.EnterMenu();
            shopper.ClearMenu();
            // Gives names such as shop-en-1280x720, so that no round writes over the pictures of
            // another.
            shopper.ending = Format("-{0}-{1}x{2}", code, width, height);
            FilmShopWindows(shopper, width == 1280 && height == 720);
        }
}

const Tour firstRewardsTour("rewards", PlayFirstRewards);
const Tour fuelTour("fuel", PlayOutOfFuel);
const Tour shoppingTour("shop", PlayShopping);
const Tour shopWindowsTour("shop-windows", ShowShopWindows);

}  // namespace

}  // namespace Vrumble
