/*
 * Plays the shopper of the menu: it reads profile, wallet and garage to decide, then presses the
 * same buttons a player would. Most errands start in the main menu, press their way to a window
 * and end in GoHome, which also answers whatever opens on the way. Purchases go through Pay, which
 * books the price as spent, while the callers book the cars, skins and upgrades they expect. The
 * ledger and the game therefore count separately and can be compared. Free things come in Collect,
 * paid ones in Spend and SpendTheRest.
 */
#include "game/week/Customer.h"

#include <algorithm>
#include <vector>

#include "Sight.h"
#include "app/loading/LoadingService.h"
#include "app/profile/Profile.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/offers/Offer.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/ScriptableMoneyPrice.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopItem.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "game/week/Ledger.h"
#include "game/week/Sitting.h"
#include "scoring/daily/DailyMissionController.h"
#include "scoring/missions/MissionController.h"
#include "scoring/timeline/TimelineSettings.h"
#include "ui/framework/navigation/WindowUnlocks.h"
#include "ui/menu/garage/GaragePresenter.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "ui/menu/workshop/CarUpgradeWindow.h"
#include "ui/shop/machines/ToymachineView.h"
#include "ui/shop/offers/OfferButtonView.h"
#include "ui/shop/offers/OnetimeOfferWindow.h"
#include "ui/shop/rewards/WealthBoxWindow.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {
namespace {

template <class TWindow>
const TWindow* ShownToCustomer() {
    for (TWindow* window : Scenes::FindAll<TWindow>())
        if (window->IsShowing()) return window;
    return nullptr;
}

// Null when the deal isn't paid in money, when the wallet is too small, or when there is no deal,
// since a dynamic_cast of null stays null.
const IMoneyPrice* IfAffordable(const ITransaction* deal) {
    const auto* price = dynamic_cast<const IMoneyPrice*>(deal);
    return price && price->IsSufficientFunds() ? price : nullptr;
}

bool OwnsAllOfRarity(const std::string& rarity) {
    return std::ranges::all_of(VehicleCatalogue::GroupedByRarity().at(rarity),
                               [](const std::string& model) { return Garage::IsCarOpened(model); });
}

}  // namespace

// ---- What opens by itself

bool Customer::AnswerWindow() {
    // Rewards come first because they may cover the other windows. The comma runs TakeRewards and
    // then returns true.
    if (RewardShower::IsBusy() || ShownToCustomer<WealthBoxWindow>()) return TakeRewards(), true;
    if (hands.TryPress("Collect") || hands.TryPress("Collect prize") || hands.TryPress("Ok")) return true;
    const OfferWindow* offer = ShownToCustomer<OnetimeOfferWindow>();
    if (!offer) offer = dynamic_cast<const OfferWindow*>(NavigableWindow::Current());
    if (offer) AnswerOffer(*offer);
    // Only tells whether there was an offer; the window itself may be closed by now, so the
    // pointer must not be followed here.
    return offer;
}

void Customer::TakeRewards() {
    hands.Until(
        "the end of the rewards", [] { return !RewardShower::IsBusy() && !ShownToCustomer<WealthBoxWindow>(); },
        [this] {
            // A tap in the middle of the screen moves the show along while neither button can be
            // pressed.
            if (!hands.TryPress("Collect") && !hands.TryPress("Next")) hands.Tap(0.5f, 0.5f);
        });
}

void Customer::AnswerOffer(const OfferWindow& window) {
    const bool isInstant = dynamic_cast<const OnetimeOfferWindow*>(&window);
    const auto price = window.Data()->GetGoldPrice();
    // Refusing a one-time offer takes two presses, Close and then Leave; an ordinary one takes
    // only the first.
    if (!price->IsSufficientFunds()) {
        hands.Press("Close");
        if (isInstant) hands.Press("Leave");
        return;
    }
    Pay(*price, "Buy offer");
    hands.TryPress("Buy");                                 // the menu asks again
    if (isInstant) ++ledger["Skin.Truckster.USA"].earned;  // in its picture, but not among its rewards
}

void Customer::GoHome() {
    hands.Until(
        "the main menu",
        [this] { return !Scenes::FindFirst<LoadingService>() && !AnswerWindow() && Sight::Reach("Play"); },
        [this] {
            hands.Wait(0.2);
            // Asked again because the wait may have brought the menu or a new window, and Close or
            // Back would then hit the wrong thing.
            if (Scenes::FindFirst<LoadingService>() || Sight::Reach("Play") || AnswerWindow()) return;
            if (!hands.TryPress("Close")) hands.TryPress("Back");
        },
        300);
}

// ---- What is free

void Customer::Collect() {
    CollectDailyThings();
    CollectLevels();
    if (Profile::Session().HasFreeWheelSpin() && WindowUnlocks::IsAvailable("WheelOfFortuneWindow")) {
        hands.Press("Wheel");
        hands.Press("Spin");
        // The prize comes some time after the press. Going home at once would let GoHome press
        // Close or Back while the wheel still turns.
        hands.Until("the wheel's prize", &RewardShower::IsBusy, [this] { hands.Wait(); });
        GoHome();
    }
    TakeFreeBoxes();
}

void Customer::CollectDailyThings() {
    const auto hasQuest = [] { return MissionController::Daily().CurrentMission()->HasUnclaimedReward(); };
    // The press stands last in the condition, so Missions is opened only when a quest or the daily
    // bonus is waiting, and the visit is dropped if the button can't be pressed.
    if ((!hasQuest() && Profile::IsDailyBonusClaimed()) || !hands.TryPress("Missions")) return;
    hands.Press("Missions tab");
    while (hasQuest() && (hands.TryPress("Collect quest") || hands.TryPress("Collect main"))) TakeRewards();
    if (!Profile::IsDailyBonusClaimed()) {
        hands.Press("Rewards tab");
        if (!hands.TryPress("Double")) hands.TryPress("Collect day");
    }
    GoHome();
}

void Customer::CollectLevels() {
    for (int level = 1; level <= TimelineSettings::Current().GetCurrentLevelIndex(); ++level) {
        // The current level counts too: at level 3 with only level 1 collected, the loop makes two
        // visits, for 2 and 3.
        if (Wealth::Total().IsTimelineRewardGainedAtLevel(level)) continue;
        hands.Press("Level");
        hands.Until(
            "the reward of a level", [&] { return hands.TryPress(Format("Level {0}", level)); },
            [this] { hands.Drag(300); });
        GoHome();
    }
}

void Customer::TakeFreeBoxes() {
    const SponsorContent& boxes = Wealth::Total().GetSponsorContent();
    if (!boxes.IsAdsAvailable()) return;
    hands.Press("menu.shop");
    hands.Press("Free boxes");
    while (boxes.IsAdsAvailable()) {
        hands.Press("Take");
        TakeRewards();
    }
    GoHome();
}

// ---- What costs something

void Customer::Pay(const IMoneyPrice& price, const std::string& button) {
    // Doesn't look at the wallet: the caller has to decide that the price can be paid before
    // calling.
    ledger[price.Type()->FullName()].spent += price.Amount();
    hands.Press(button);
}

void Customer::Spend() {
    Upgrade();
    BuyInShowroom();
    GrabCars();
    LookAtOffers();
    // The second pass uses what the first couldn't: cars opened and rewards won in between.
    Upgrade();
}

void Customer::Upgrade() {
    for (const auto& [model, car] : VehicleCatalogue::PlayableVehicles()) {
        if (!Garage::IsCarOpened(model) || !CarUpgradeWindow::IsUpgradeAvailable(*car)) continue;
        Browse(model);
        hands.Press("Workshop");
        while (CarUpgradeWindow::IsUpgradeAvailable(*car)) {
            // Read before paying, because the cost depends on the level being left. If the press
            // doesn't raise it, the break below prevents an endless loop that would book the same
            // upgrade again and again.
            const int level = Garage::GetCurrentLevel(model);
            Pay(CarUpgradeSettings::Current().GetUpgradeCost(level), "Upgrade");
            ++ledger["Upgrades." + model].earned;
            if (Garage::GetCurrentLevel(model) == level) break;  // the ledger will tell
        }
        GoHome();
    }
}

void Customer::BuyInShowroom() {
    for (const auto& [model, car] : VehicleCatalogue::PlayableVehicles()) {
        ITransaction* deal = nullptr;
        // IsProvidable fills in deal, so it has to stand before IfAffordable, which reads it.
        if (Garage::IsCarOpened(model) || !car->Metadata().IsProvidable(deal) || !IfAffordable(deal)) continue;
        Browse(model);
        Pay(*IfAffordable(deal), "Buy");
        ++ledger["Car." + model].earned;
        GoHome();
    }
}

void Customer::GrabCars() {
    if (!WindowUnlocks::IsAvailable("RandomCarsWindow")) return;
    const std::vector<std::string> machines{"Common", "Rare", "Epic"};  // from left to right
    for (std::size_t place = 0; place < machines.size(); ++place) {
        const auto* price = Assets::Load<ScriptableMoneyPrice>("Rewards/Machines/" + machines[place] + " Price");
        if (OwnsAllOfRarity(machines[place]) || !price->IsSufficientFunds()) continue;
        hands.Press("menu.machines");
        // Two drags reach the left end wherever the row stood before; then one drag back for each
        // place. Epic, at place 2, takes two and two, Common only the first two.
        for (std::size_t i = 1; i < machines.size(); ++i) hands.Drag(440);
        for (std::size_t i = 0; i < place; ++i) hands.Drag(-440);
        Pay(*price, "Grab");
        hands.Until("the claw's car", &RewardShower::IsBusy, [this] { hands.Wait(); });
        GoHome();
    }
}

void Customer::LookAtOffers() {
    for (const OfferButtonView* slot : Scenes::FindAll<OfferButtonView>()) {
        const OfferPointer offer = slot->Data();
        if (!offer || !offer->GetPrice() || !offer->GetGoldPrice()->IsSufficientFunds()) continue;
        // Only opens the offer. The buying happens inside GoHome, whose AnswerWindow finds the
        // offer window and hands it to AnswerOffer.
        if (hands.TryPress(slot->Name())) GoHome();
    }
}

void Customer::SpendTheRest() {
    constexpr int MostBoxes = 5;  // at one visit: each takes a while to open
    // The loop has no work in its body: BuyInShop buys as part of the condition, and its first
    // false ends the loop before five boxes.
    for (int box = 0; box < MostBoxes && BuyInShop("Small Box"); ++box) continue;
    if (OwnsAllOfRarity("Rare")) BuyInShop("Gold 55");
    Spend();
    // Must come before BuySkin, which works on the car that is currently chosen.
    ChooseStrongestCar();
    BuySkin();
}

bool Customer::BuyInShop(const std::string& reward) {
    for (ShopCategory& category : ShopCatalog::Current().Categories())
        for (const ShopItem* item : category.GetAvailableItems()) {
            if (item->Reward()->Name() != reward || !item->CanBePaid()) continue;
            hands.Press("menu.shop");
            // Goes at most ten drags one way looking for the item; if it was passed or never seen,
            // the next step searches in the opposite direction until the press succeeds.
            for (int i = 0; i < 10 && !Sight::Reach(reward); ++i) hands.Drag(400);
            hands.Until(
                reward, [&] { return hands.TryPress(reward); }, [this] { hands.Drag(-400); });
            // Money arrives without a window of rewards.
            if (dynamic_cast<const ICountableReward*>(item->Reward()))
                ledger.Earn({Lend<IShowableReward>(*item->Reward())});
            // The cast to a reference throws std::bad_cast if the item is paid with anything but
            // money.
            Pay(dynamic_cast<const IMoneyPrice&>(*item->Price()), "Buy");
            GoHome();
            return true;
        }
    return false;
}

/// Buys a skin for the car that goes for the next ride.
void Customer::BuySkin() {
    const PlayableArcadeCarAsset& car = VehicleCatalogue::GetCurrentPlayerAsset();
    SkinCollection::Walker skins = car.GetSkinWalker();
    // Moves the walker to the skin that the Next skin press will show, so the price paid and the
    // name booked belong to the same skin. A car that no longer has its default skin is passed
    // over.
    skins.MoveNext(true);
    ITransaction* deal = nullptr;
    if (Garage::GetLastSkin(car.ModelName()) != Garage::CarInfo::DefaultSkin || !skins.IsCurrentProvideable(deal) ||
        !IfAffordable(deal))
        return;
    hands.Press("Workshop");
    hands.Press("Next skin");
    Pay(*IfAffordable(deal), "Take skin");
    ++ledger["Skin." + car.ModelName() + "." + skins.GetCurrentSkinName()].earned;
    GoHome();
}

// ---- The showroom

void Customer::ChooseStrongestCar() {
    const auto strength = [](const auto& entry) {
        const auto& [model, car] = entry;
        // A closed car counts as 0, so it can't beat an open one with any integrity. Among equals
        // the first in the catalogue wins.
        if (!Garage::IsCarOpened(model)) return 0.f;
        return car->Metadata().Progression().GetStatsAtLevel(Garage::GetCurrentLevel(model)).integrity;
    };
    Browse(std::ranges::max_element(VehicleCatalogue::PlayableVehicles(), {}, strength)->first);
}

void Customer::Browse(const std::string& model) {
    const GaragePresenter& showroom = *Scenes::FindFirst<GaragePresenter>();
    const auto carsToGo = [&] {
        // Positive when the wanted car stands further on: from index 2 to 5 gives 3, hence Next;
        // from 5 to 2 gives -3, hence Previous. It is worked out anew after each press, and 0 ends
        // the search.
        return showroom.Row().IndexOf(model) - showroom.Row().IndexOf(showroom.CurrentCarInfo().ModelName());
    };
    hands.Until(
        model, [&] { return carsToGo() == 0; }, [&] { hands.Press(carsToGo() > 0 ? "Next" : "Previous"); });
}

}  // namespace Vrumble
