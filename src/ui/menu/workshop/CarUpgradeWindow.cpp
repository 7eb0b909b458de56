/*
 * Shows the level, stats and skins of the assigned car and sells its next upgrade. Assign stores
 * the car, and DisplayData fills the window at once if it is showing, or else from OnShow.
 * ShowUpgradeInfo then compares the car's next price with what the player has and keeps the result
 * in upgradeState, from which ApplyUpgradeState sets the buttons. Changes of money and of the
 * garage lead back to ShowUpgradeInfo, and a purchase gets there through ShowStats. The garage's
 * menu button is kept up to date separately, even while the window is hidden.
 */
#include "ui/menu/workshop/CarUpgradeWindow.h"

#include <algorithm>
#include <cstdint>
#include <memory>
#include <optional>

#include "app/analytics/Events.h"
#include "core/app/PlatformConditioned.h"
#include "core/components/ChildActiveSwitcher.h"
#include "core/logs/Log.h"
#include "core/values/IntSpan.h"
#include "core/values/Transaction.h"
#include "economy/EconomyEvents.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/Purchase.h"
#include "economy/shop/ShopItemPredicators.h"
#include "economy/wallet/Money.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/bars/CircleIndexIndicator.h"
#include "ui/framework/bars/ProgressbarWithText.h"
#include "ui/framework/buttons/ButtonGlowing.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/buttons/MenuButtonComposer.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/motion/FromToTweener.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/windows/FreshWindows.h"
#include "ui/menu/garage/CarNamePlate.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "ui/menu/workshop/CarStatsItem.h"
#include "ui/menu/workshop/CarsUpgradeNotification.h"
#include "ui/shop/hub/ShoppingProvider.h"
#include "vehicles/catalogue/VehicleEvents.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"
#include "vehicles/catalogue/upgrades/IVehicleProgression.h"
#include "vehicles/stats/RawStats.h"
#include "vehicles/stats/StatPoints.h"

namespace Vrumble {
namespace {

// OnShow sets it and OnHide clears it, so the camera's animator needs a bool parameter of this
// name.
constexpr const char* InWorkshopParameter = "InWorkshop";

/// Nothing for a car at the highest level, be it the settings' or that of its own table.
std::optional<CarUpgradeSettings::UpgradePrice> NextUpgradePrice(const PlayableArcadeCarAsset& car) {
    CarUpgradeSettings::UpgradePrice price;
    if (!CarUpgradeSettings::Current().IsUpgradeable(car, price)) return std::nullopt;
    // The car's own table may end before the settings do, and the lower limit counts.
    if (Garage::GetCurrentLevel(car) >= car.Metadata().Progression().MaxLevel()) return std::nullopt;
    return price;
}

}  // namespace

DEFINE_TYPE(CarUpgradeWindow,
            BASES(WorkshopWindow)
                FIELDS(nameLabel, levelLabel, descriptionLabel, levelText, power, armor, mobility, blueprints,
                       nextLevelCaption, notEnoughBlueprintsTooltip, upgradeButton, upgradeButtonBlueprintsTooltip,
                       upgradeButtonShowSupplyBag, upgradeCostLabel, maxLevel, levelUpIndicators, levelUpNormalColor,
                       levelUpUnavailableColor, upgradeSound, backSound, skinsControllPanel, skinNumberIndicator,
                       prevSkinBtn, nextSkinBtn, changeSkinBtn, skinBtnStateSelect, skinBtnStateBuy,
                       disableBtnSkinObject, skinPriceLabel, assotiatedButtonsComposer, cameraAnimator, fromToTweener,
                       tutorialMessagesRoot, tutorialMessages))

bool CarUpgradeWindow::IsUpgradeAvailable(const PlayableArcadeCarAsset& car) {
    // No price means the highest level, so this and the two questions below then answer no,
    // however rich the player is.
    const auto price = NextUpgradePrice(car);
    return price && price->IsSufficientFunds();
}

bool CarUpgradeWindow::IsUpgradeAvailableIgnoreBlueprints(const PlayableArcadeCarAsset& car) {
    const auto price = NextUpgradePrice(car);
    return price && price->IsEnoughBucks();
}

bool CarUpgradeWindow::IsUpgradeAvailableIgnoreBucks(const PlayableArcadeCarAsset& car) {
    const auto price = NextUpgradePrice(car);
    return price && price->IsEnoughBlueprints();
}

// ---- Coming and going

void CarUpgradeWindow::OnCreate() {
    AddToThis(upgradeButton->Clicked().Add([this] { Upgrade(); }));
    AddToThis(upgradeButtonBlueprintsTooltip->Clicked().Add([this] { ShowBlueprintsTooltip(); }));
    AddToThis(upgradeButtonShowSupplyBag->Clicked().Add([this] { RequestSupplyBag(); }));
    AddToThis(changeSkinBtn->Clicked().Add([this] { ClaimReskin(); }));
    AddToThis(prevSkinBtn->Clicked().Add([this] { ChangeSkin(false); }));
    AddToThis(nextSkinBtn->Clicked().Add([this] { ChangeSkin(true); }));
    AddToThis(Money::OnMoneyChanged().Subscribe([this] {
        // Money can change before the first Assign, when there is no car to show.
        if (!Data()) return;
        ShowUpgradeInfo();
        ActualizeMenuButton(Data());
    }));
}

void CarUpgradeWindow::Assign(const PlayableArcadeCarAsset& car, ShowroomCar* shown) {
    SetCar(car);
    shownCar = shown;
    // Marks the display as outdated. A hidden window leaves the work to OnShow, a visible one does
    // it right here.
    isActualDataDiplayed = false;
    if (IsShowing()) DisplayData();
    ActualizeMenuButton(&car);
}

void CarUpgradeWindow::OnShow() {
    if (cameraAnimator) cameraAnimator->SetBool(InWorkshopParameter, true);
    if (!Data()) return Console::Error(Format("{0} hasn't assigned car", WindowName()));

    if (!isActualDataDiplayed) DisplayData();
    // Reports the same pair of model and level that ActualizeMenuButton checks before it sets the
    // alert.
    CarsUpgradeNotification::OnCarUpgradeShowed(ModelName(), Garage::GetCurrentLevel(ModelName()));
    CheckTutorial();
    if (fromToTweener) fromToTweener->MoveToSecond();
}

void CarUpgradeWindow::OnHide() {
    WorkshopWindow::OnHide();
    // The camera, the motion and the subscription are undone before the check for a car, because
    // OnShow sets the camera parameter even without one.
    if (fromToTweener) fromToTweener->MoveToFirst();
    if (cameraAnimator) cameraAnimator->SetBool(InWorkshopParameter, false);
    blueprintsValueChanged.Clear();
    // Makes the next OnShow display everything again, which also renews the subscription dropped
    // above.
    isActualDataDiplayed = false;
    if (!Data()) return Console::Error(WindowName() + " invalid hide conditions");

    if (auto* switcher = descriptionLabel->GetInParents<ChildActiveSwitcher>()) switcher->SetChildActive(false);
    notEnoughBlueprintsTooltip->SetActive(false);
    blueprintsHiding.Clear();
}

void CarUpgradeWindow::OnDisposed() {
    // Both subscriptions hold callbacks that use this window, so they must not outlast it.
    blueprintsValueChanged.Clear();
    blueprintsHiding.Clear();
}

// ---- The garage's button

MenuButtonBase* CarUpgradeWindow::AssotiatedButton() const {
    return assotiatedButtonsComposer;
}

void CarUpgradeWindow::SetAssotiatedButton(MenuButtonBase* value) {
    assotiatedButtonsComposer->AddButton(value);
    // The button may join before or after the car is assigned. Without a car this call does
    // nothing, and Assign makes up for it.
    ActualizeMenuButton(Data());
}

void CarUpgradeWindow::ActualizeMenuButton(const PlayableArcadeCarAsset* car) {
    if (!car || !assotiatedButtonsComposer) return;
    const bool isOpened = Garage::IsCarOpened(*car);
    const bool isAvailable = isOpened && IsUpgradeAvailable(*car);
    const bool isSeen = CarsUpgradeNotification::LevelShowed(car->ModelName(), Garage::GetCurrentLevel(*car));
    assotiatedButtonsComposer->SetInteractable(isOpened);
    // The alert goes away once this level has been seen, while the special state stays for as long
    // as the upgrade can be paid for.
    assotiatedButtonsComposer->SetAlert(isAvailable && !isSeen);
    assotiatedButtonsComposer->SetSpecialObjectState(isAvailable);
}

void CarUpgradeWindow::Refresh() {
    // Sets only the special state, and leaves the alert and the interactable state to
    // ActualizeMenuButton.
    if (assotiatedButtonsComposer && Data())
        return assotiatedButtonsComposer->SetSpecialObjectState(IsUpgradeAvailable(*Data()));
    Console::Error(Format("error when actualizing alert at button: has button = {0}, has car = {1}",
                          bool(assotiatedButtonsComposer), Data() != nullptr));
}

// ---- The display

void CarUpgradeWindow::DisplayData() {
    const int skinCount = SkinWalker().Count();
    skinsControllPanel->SetActive(skinCount > 1);
    // The indicator needs the new car's count before ActualizeSkinButton gives it an index.
    skinNumberIndicator->SetCount(skinCount);
    SetSkin(Garage::GetLastSkin(ModelName()));

    nameLabel->Show(*Data());
    descriptionLabel->SetText(Data()->Metadata().Description());
    ShowStats();
    isActualDataDiplayed = true;

    // Blueprints may come out of a box while the window is open.
    blueprintsValueChanged.Clear();
    blueprintsValueChanged.Add(Garage::Changed().Subscribe([this] { ShowUpgradeInfo(); }));
}

void CarUpgradeWindow::ShowStats() {
    // The level is read afresh, since Upgrade calls this right after raising it.
    const int level = Garage::GetCurrentLevel(ModelName());
    levelLabel->SetText(Format("{0} {1}", levelText.ToString(), level));
    if (shownCar) shownCar->ShowLevel();

    const IVehicleProgression& progression = Data()->Metadata().Progression();
    const StatPoints points = progression.GetPointsAtLevel(level);
    power->InitPoints(points.power);
    armor->InitPoints(points.armor);
    mobility->InitPoints(points.mobility);
    if (PlatformConditioned::IsDevBuild()) {
        const RawStats raw = progression.GetStatsAtLevel(level);
        power->InitText(Format("{0:N2} | {1:N2}", raw.torque, raw.boost));
        armor->InitText(Format("{0:N0} | {1:N2}", raw.integrity, raw.armor));
        mobility->InitText(Format("{0:N2}", raw.turn));
    }
    ShowUpgradeInfo();
}

void CarUpgradeWindow::ShowUpgradeInfo() {
    const CarUpgradeSettings& settings = CarUpgradeSettings::Current();
    Garage::CarInfo* info = nullptr;
    const int highest = Data()->Metadata().Progression().MaxLevel();
    // The call also fills info, which is read below for the blueprints. A stored level above the
    // car's table is cut to its highest, so a level 12 with a table up to 10 counts as 10.
    const int level = std::min(Garage::GetCurrentLevel(ModelName(), info), highest);
    const IntSpan bounds = settings.GetPrevNextBlueprints(level);
    Log::Console(Format("prev upgrade blprts cost: {0}, target level: {1}", bounds.Min(), level + 1), true);

    std::int64_t shown = info->blueprints;
    if (level < highest) {
        using enum UpgradeAvailability;
        const bool hasBucks = IsUpgradeAvailableIgnoreBlueprints(*Data());
        const bool hasBlueprints = IsUpgradeAvailableIgnoreBucks(*Data());
        // Bucks alone give NoBlueprints, blueprints alone give NoBucks, and neither gives
        // NoResources.
        upgradeState = hasBucks ? (hasBlueprints ? Available : NoBlueprints) : (hasBlueprints ? NoBucks : NoResources);
        upgradeCostLabel->SetText(Format("{0:0,0}", settings.GetUpgradeCost(level).bucks));
    } else {
        upgradeState = UpgradeAvailability::MaxLevel;
        // Nothing is left to collect for, so a surplus is not shown. If the total were 500, a
        // player with 620 blueprints would see 500.
        shown = std::min<std::int64_t>(shown, settings.GetMaxTotalBlueprints());
    }
    blueprints->SetWithBoundsAndSubstraction(float(shown), bounds);
    // The text reads its numbers back from the bar, so the bar has to be set first.
    blueprints->SetText(Format("{0:N0}/{1:N0}", blueprints->Value(), blueprints->MaxValue()));

    Log::Console(Format("Upgrade button refreshed with state: {0}", upgradeState), true);
    ApplyUpgradeState();
}

void CarUpgradeWindow::ApplyUpgradeState() const {
    using enum UpgradeAvailability;
    GlowButtonExtensions::SetGlowing(*upgradeButton, upgradeState == Available);
    // The button stays usable when only bucks are missing, because Upgrade then leads to the shop.
    upgradeButton->SetInteractable(upgradeState == Available || upgradeState == NoBucks);
    upgradeButton->Owner().SetActive(upgradeState != MaxLevel);
    // Missing blueprints bring up one of two other buttons. This one explains the lack with a
    // tooltip and requests a supply bag, while the one for NoResources only makes the request.
    upgradeButtonBlueprintsTooltip->Owner().SetActive(upgradeState == NoBlueprints);
    upgradeButtonShowSupplyBag->Owner().SetActive(upgradeState == NoResources);
    maxLevel->SetActive(upgradeState == MaxLevel);
    nextLevelCaption->SetActive(upgradeState != MaxLevel);
    for (Graphic* indicator : levelUpIndicators)
        indicator->SetColor(upgradeState == Available ? levelUpNormalColor : levelUpUnavailableColor);
}

// ---- Upgrades

void CarUpgradeWindow::Upgrade() {
    const auto price = Data() ? NextUpgradePrice(*Data()) : std::nullopt;
    // Covers a missing car as well as the highest level. The price is asked for anew instead of
    // relying on upgradeState.
    if (!price) return;

    // Taken before the level rises, because the events at the end report the price that was paid
    // and not the next one.
    const CarUpgradeSettings::UpgradeCost& cost = price->GetUpgradeCost();
    if (!price->IsSufficientFunds()) {
        // During the tutorial a lack of funds ends the click quietly, without a proposal from the
        // shop.
        if (Tutorial::Completed()) ShoppingProvider::OnNotEnoughMoney(MoneyPrice(cost.Type(), cost.Amount()));
        return;
    }

    const int level = Garage::GetCurrentLevel(ModelName()) + 1;
    // A negative amount takes the bucks away. This has to precede UpgradeCar, or its save would
    // miss the payment.
    Money::Put(WealthType::Money::Bucks, -cost.bucks);
    Garage::UpgradeCar(ModelName(), level);  // saves the price with the level
    upgradeSound.Play();
    ShowStats();
    // The next level has another price, or may lack something.
    for (Button* button : {upgradeButton.Get(), upgradeButtonBlueprintsTooltip.Get(), upgradeButtonShowSupplyBag.Get()})
        FreshWindows::Renew(*button);
    // When the next upgrade can be paid for as well, the player is already looking at it.
    // Reporting the new level before the menu button is refreshed keeps the alert from coming up
    // for it.
    if (IsUpgradeAvailable(*Data())) CarsUpgradeNotification::OnCarUpgradeShowed(ModelName(), level);
    ActualizeMenuButton(Data());

    EVENT::CAR::UPGRADE(ModelName(), level, cost).Log();
    EVENT::INAPP::PURCHASED_FOR_WEALTH(cost).PurchasedProduct("upgrade", ModelName(), 1).Log();
}

void CarUpgradeWindow::ShowBlueprintsTooltip() {
    notEnoughBlueprintsTooltip->SetActive(true);
    // One watcher is enough. Further clicks while the tooltip is visible keep the first one and
    // its remembered selection.
    if (blueprintsHiding.Count() == 0) {
        const SceneObject* first = EventSystem::Selected();
        blueprintsHiding.Add(Streams::EveryFrame().Subscribe([this, first = Handle(first)](Unit) {
            const SceneObject* selected = EventSystem::Selected();
            // The tooltip stays while the selection is what it was at the click, or has moved to
            // the upgrade button. Any other selection, or none where there was one, hides it.
            if (selected == first || selected == &upgradeButton->Owner()) return;
            notEnoughBlueprintsTooltip->SetActive(false);
            // Ends the watching and brings the count back to 0, so that the next click can start a
            // new watcher.
            blueprintsHiding.Clear();
        }));
    }
    RequestSupplyBag();
}

void CarUpgradeWindow::RequestSupplyBag() {
    AddToThis(Purchase::ShopItemRequest(std::make_shared<SupplyBagPredicator>(), "Upgrade Window", true).Subscribe());
}

// ---- Skins

void CarUpgradeWindow::ChangeSkin(bool toUp) {
    if (!Data()) return;
    // The walker stands at the skin being tried on, and ActualizeSkinButton reads the index and
    // the offer from it.
    SkinWalker().MoveNext(toUp);
    ShowSkin();
}

void CarUpgradeWindow::ActualizeSkinButton() {
    ITransaction* provider = nullptr;
    // The provider is looked up only for a skin the player lacks, and stays null for an owned one.
    const bool isForSale = !HasSkin() && SkinWalker().IsCurrentProvideable(provider);
    // The cast gives null for a provider that cannot be shown, and then neither the buy state nor
    // the price label is used.
    const auto* price = isForSale ? dynamic_cast<const IShowable*>(provider) : nullptr;

    // The index is left alone while the window is hidden and its display outdated, as DisplayData
    // has yet to set the count for this car.
    if (isActualDataDiplayed || IsShowing()) skinNumberIndicator->SetCurrentIndex(SkinWalker().CurrentIndex());
    skinBtnStateSelect->SetActive(!isForSale);
    skinBtnStateBuy->SetActive(price != nullptr);
    if (price) skinPriceLabel->Show(*price);
    disableBtnSkinObject->SetActive(IsCurrentSkin());
    // Only a skin that is both owned and in use leaves nothing to claim, so the button glows in
    // the other cases.
    GlowButtonExtensions::SetGlowing(*changeSkinBtn, !(HasSkin() && IsCurrentSkin()));
}

// ---- The tutorial

void CarUpgradeWindow::CheckTutorial() {
    // The messages belong to one step of the tutorial, and a window set up without them skips it.
    if (Tutorial::CurrentStep() != Tutorial::Step::Upgrade || tutorialMessages.empty()) return;
    ApplyOptions(OverlayOptions::MoneyBar);
    tutorialMessagesRoot->SetActive(true);
    TutorialMessage::ShowChain(tutorialMessages, tutorialBindings,
                               [this](int index) { OnTutorialMessageClicked(index); });
}

void CarUpgradeWindow::OnTutorialMessageClicked(int index) {
    // Clicking the second message makes the upgrade itself, by the same path as the button, so the
    // usual checks of price and funds apply.
    if (index == 1) Upgrade();
    // Only the last message goes on from here. With three messages, indices 0 and 1 return and
    // index 2 finishes the step and closes the window.
    if (index + 1 < int(tutorialMessages.size())) return;
    Tutorial::CompleteStep(Tutorial::Step::Upgrade, true);
    tutorialMessagesRoot->SetActive(false);
    backSound.Play();
    Hide();
}

}  // namespace Vrumble
