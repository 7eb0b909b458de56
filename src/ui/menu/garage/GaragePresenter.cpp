/*
 * Runs the garage screen: it builds one holder for each playable vehicle, keeps one of them
 * centred and redraws the screen around it. Drags, filter clicks and newly opened cars choose
 * their car through SetIndex, which passes a change on to OnIndexChanged for the saved car,
 * workshop window, stats, lock, price and spin. currentIndex is the centred car, while
 * lastSnapIndex is the one that a drag counts from and stays behind until the drag ends.
 * allowWorkShop is read once at the start and chooses between the upgrade window and the skins
 * window.
 */
#include "ui/menu/garage/GaragePresenter.h"

#include <algorithm>
#include <cmath>
#include <exception>

#include "app/abtests/AbWrappers.h"
#include "app/adverts/Ads.h"
#include "core/base/WhileAlive.h"
#include "core/localization/LocalizableString.h"
#include "core/logs/Log.h"
#include "core/storage/CustomPrefs.h"
#include "core/values/Transaction.h"
#include "economy/garage/Garage.h"
#include "economy/prices/IPrice.h"
#include "economy/prices/ProvideableItem.h"
#include "economy/prices/Purchase.h"
#include "economy/shop/ShopItem.h"
#include "economy/shop/ShopItemPredicators.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Wealth.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/events/Streams.h"
#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/controls/Button.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/buttons/ButtonGlowing.h"
#include "ui/framework/buttons/InputPanel.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/showables/Showable.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/windows/FreshWindows.h"
#include "ui/menu/MainMenuWindow.h"
#include "ui/menu/garage/CarNamePlate.h"
#include "ui/menu/garage/GarageRoom.h"
#include "ui/menu/garage/RarityFilter.h"
#include "ui/menu/garage/ShowroomCar.h"
#include "ui/menu/workshop/CarSkinsWindow.h"
#include "ui/menu/workshop/CarUpgradeWindow.h"
#include "ui/menu/workshop/WorkshopWindow.h"
#include "ui/shop/hub/ShoppingProvider.h"
#include "ui/shop/offers/MainMenuOffersPresentor.h"
#include "vehicles/ISkinInfo.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/CarOrder.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/assets/PlayableVehicleMetadata.h"
#include "vehicles/catalogue/assets/VehicleDataExtensions.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/catalogue/skins/SkinData.h"
#include "vehicles/catalogue/skins/SkinInfo.h"
#include "vehicles/stats/StatPoints.h"
#include "world/lights/MultiLight.h"

namespace Vrumble {
namespace {

constexpr const char* SkinWindowShownKey = "Skin Window Shown";

CarRow::Order OrderOfRow(GaragePresenter::SortMode mode) {
    return mode == GaragePresenter::SortMode::GroupByRarity ? &Vehicle::CompareByRarity
                                                            : &Vehicle::CompareByRarity_FirstByOpen;
}

}  // namespace

DEFINE_TYPE(GaragePresenter,
            BASES(BaseCarSelectService)
                FIELDS(transitionValue, separationDistance, rotationSpeed, carMoveTime, spaceDirection,
                       holderLocalRotation, holdersContainer, podium, room, garageLight, openedCarChanger,
                       closedCarChanger, inputPanel, rarityFilter, namePlate, lockObj, lockDescription, lockPill,
                       leftButton, rightButton, playButton, watchAdsButton, purchaseButton, carPriceLabel,
                       centerClickSound, purchaseSound, menuWindow, offersPresentor, carUpgradeWindow, upgradeButton,
                       objectsToHide, carSkinsWindow, skinsButton, skinsButtonAlert, carStatsBlock, speed, armor,
                       mobility, tutorialMessagesRoot, tutorialMessages)
                    CALLS(NextCar, PreviousCar, OnSetIndexFromButton, OpenWorkshop))

bool GaragePresenter::IsCarOpened(const std::string& modelName) {
    return Garage::IsCarOpened(modelName);
}

bool GaragePresenter::CurrentCarIsOpen() const {
    return CurrentCarInfo().IsOpened();
}

bool GaragePresenter::IsAvailable(const VehicleController& car) const {
    return IsCarOpened(car.ModelName());
}

// ---- Setting up

void GaragePresenter::OnStart() {
    // Comes first: the look of the cars depends on allowWorkShop, and setting the first index
    // already uses workshopWindow.
    InitABTest();
    rarityFilter->OnOpenedCarSelected();
    InstantiateCars();
    BindInput();
    AddToThis(Garage::ObserveCarOpening().Subscribe(
        [this](const Garage::NamedCarInfo& car) { OnCarOpened(car.ModelName()); }));
    AddToThis(Garage::ObserveSkinObtaining().Subscribe([this](const SkinInfo& skin) { OnSkinObtained(skin); }));
    // A last used car that is not in the row gives -1, which becomes 0, the first car in the
    // sorted order.
    SetIndexAndPosition(std::max(0, instances.IndexOf(Wealth::Total().GetGarage().LastUsedCar())), false);
    BindWorkshop();
    AddToThis(Streams::NextFrame().Subscribe([this](Unit) { CheckTutorial(); }));
}

void GaragePresenter::OnDisposing() {
    // The glide captures the row and the box request captures the presenter. Neither is registered
    // with AddToThis, so both are ended here.
    instances.StopMoving();
    instances.StopSpinning();
    boxRequest.Clear();
}

void GaragePresenter::InitABTest() {
    constexpr float StatBarLength = 5;

    allowWorkShop = AbWrappers::casual_mode::AllowWorkShop();
    upgradeButton->SetActive(allowWorkShop);
    skinsButton->Owner().SetActive(!allowWorkShop);
    carStatsBlock->SetActive(!allowWorkShop);
    // The alert belongs to the skins mode and stays until OpenWorkshop stores the key.
    skinsButtonAlert->SetActive(!allowWorkShop && !CustomPrefs::GetBool(SkinWindowShownKey));
    if (allowWorkShop) {
        workshopWindow = carUpgradeWindow;
        workshopWindow->SetAssotiatedButton(upgradeButton);
        AddToThis(upgradeButton->AddClicked([this] { OpenWorkshop(); }));
    } else {
        workshopWindow = carSkinsWindow;
        // UpdateCarStats fills these bars in this mode only, so the scale is set here: 5 points
        // make a full bar.
        for (Progressbar* bar : {speed, armor, mobility}) bar->SetMaxValue(StatBarLength);
        AddToThis(skinsButton->Clicked().Add([this] { SwitchWorkshopState(); }));
    }
}

void GaragePresenter::InstantiateCars() {
    instances.SetStep(spaceDirection * separationDistance);
    for (const auto& [model, asset] : VehicleCatalogue::PlayableVehicles()) {
        SceneObject& holder = *SceneObject::Create("Holder - " + model, holdersContainer);
        // A first place in catalogue order: with a separation of 4 the third holder gets x = -8.
        // Shift sets the places anew once the row is sorted and a car is centred.
        holder.GetTransform().SetLocalPosition({-separationDistance * float(instances.Count()), 0, 0});
        holder.GetTransform().SetLocalRotation(Quaternion::Euler(holderLocalRotation));
        Console::Log("Instantiete car: " + model + " in garage...");

        ShowroomCar& car = *holder.Add<ShowroomCar>();
        car.Init(*asset);
        AffectMaterials(car);
        if (podium) Instantiate(*podium, &holder.GetTransform());
        instances.Add(car);
    }
    instances.Sort(OrderOfRow(sortMode));
}

void GaragePresenter::AffectMaterials(ShowroomCar& car) const {
    // Without the workshop, open and closed cars keep the same look, the one they were created
    // with.
    if (allowWorkShop) car.SetLook(car.IsOpened() ? openedCarChanger : closedCarChanger);
}

void GaragePresenter::BindInput() {
    AddToThis(inputPanel->DragStarted().Subscribe([this](Vector2 pointer) { OnBeginDrag(pointer); }));
    AddToThis(inputPanel->Draging().Subscribe([this](Vector2 pointer) { OnDrag(pointer); }));
    AddToThis(inputPanel->DragEnded().Subscribe([this](Vector2) { OnEndDrag(); }));
    AddToThis(inputPanel->Clicked().Subscribe([this](Vector2 position) { OnClick(position); }));

    using ButtonExtensions::OnClickUseFadeDuration;
    AddToThis(OnClickUseFadeDuration(playButton, WhileAlive(*this, &GaragePresenter::OnPlayClicked)));
    AddToThis(OnClickUseFadeDuration(watchAdsButton, WhileAlive(*this, &GaragePresenter::OnWatchAdsButtonClick)));
    // Noted at the click itself, so that OnPurchaseClicked can tell whether the same car is still
    // on show. The pointer stays good through a sort, which reorders the handles and leaves the
    // holders alone.
    AddToThis(purchaseButton->Clicked().Add([this] { wantedCar = &CurrentCarInfo(); }));
    AddToThis(OnClickUseFadeDuration(purchaseButton, WhileAlive(*this, &GaragePresenter::OnPurchaseClicked)));
    AddToThis(leftButton->Clicked().Add([this] { PreviousCar(); }));
    AddToThis(rightButton->Clicked().Add([this] { NextCar(); }));

    AddToThis(rarityFilter->RarityClicked().Subscribe([this](Rarity* rarity) { OnRaritySelected(rarity); }));
    AddToThis(rarityFilter->OpenCarsClicked().Subscribe([this] { OnOpenCarsSelected(); }));
}

void GaragePresenter::BindWorkshop() {
    AddToThis(workshopWindow->SkinChanged().Subscribe([this](const SkinData& skin) {
        // Follows the choice in the window at once. When the row moves on, SetIndex calls
        // WearLastSkin on the car it leaves.
        if (skin.view) CurrentCarInfo().Wear(*skin.view);
    }));
    AddToThis(workshopWindow->Shown().Subscribe([this] { OnWorkshopShow(); }));
    AddToThis(workshopWindow->Hided().Subscribe([this] { OnWorkshopHide(); }));
}

void GaragePresenter::CheckTutorial() {
    if (Tutorial::CurrentStep() != Tutorial::Step::Upgrade || tutorialMessages.empty() || !allowWorkShop) return;
    if (NavigationOverlay* overlay = NavigationOverlay::Current()) overlay->HideWithMain();
    tutorialMessagesRoot->SetActive(true);
    TutorialMessage::ShowChain(tutorialMessages, tutorialBindings, [this](int index) {
        // Acts on the last message only: of 3 messages, indices 0 and 1 return here, and 2 closes
        // the tutorial and opens the workshop.
        if (index + 1 < int(tutorialMessages.size())) return;
        tutorialMessagesRoot->SetActive(false);
        OpenWorkshop();
    });
}

// ---- The centred car

bool GaragePresenter::SetIndex(int newIndex, bool force) {
    // Callers may step past either end: with 8 cars, index 8 is the first one again.
    const int index = instances.Loop(newIndex);
    // The result tells callers whether the row has to be moved. With force, the same index counts
    // as a change and redraws everything.
    if (index == currentIndex && !force) return false;
    // Has to come before the new index is stored, because CurrentCarInfo goes by currentIndex.
    // While that is below 0 there is no car to leave.
    if (currentIndex >= 0) CurrentCarInfo().WearLastSkin();
    currentIndex = index;
    OnIndexChanged();
    return true;
}

void GaragePresenter::SetIndexAndPosition(int index, bool force) {
    // Puts the car on the centre spot at once, where OnSetIndexFromButton lets it glide.
    if (SetIndex(index, force)) instances.Shift(currentIndex, 0);
    lastSnapIndex = currentIndex;
}

void GaragePresenter::OnSetIndexFromButton(int index) {
    // Price, lock and buttons already belong to the new car here; only the holders take
    // carMoveTime to follow.
    if (SetIndex(index, false)) instances.MoveTo(currentIndex, carMoveTime);
    lastSnapIndex = currentIndex;
}

void GaragePresenter::Sort(SortMode mode) {
    // Taken before the sort, since afterwards the same index may stand for another car. The
    // centred car stays the same, so its index is found again by name and OnIndexChanged is not
    // needed.
    const std::string centred = CurrentCarInfo().ModelName();
    sortMode = mode;
    instances.Sort(OrderOfRow(mode));
    lastSnapIndex = currentIndex = instances.IndexOf(centred);
    instances.Shift(currentIndex, 0);
}

void GaragePresenter::OnIndexChanged() {
    // The steps from here on read currentIndex, so it must be set beforehand. OnWorkshopHide runs
    // them as well, without a new index.
    Wealth::Total().GetGarage().SetLastUsedCar(CurrentCarInfo().ModelName());
    ActualizeWorkshopWindow();
    UpdateCarStats();
    ShowCarInfo();
    ShowPurchase();
    HandleHolder();
}

void GaragePresenter::ShowCarInfo() const {
    const PlayableArcadeCarAsset& car = CurrentCarInfo().Car();
    const Rarity* rarity = car.Metadata().GetRarity();
    const bool isOpen = CurrentCarIsOpen();

    namePlate->Show(car);
    lockObj->SetActive(!isOpen);
    lockPill->SetActive(!isOpen);
    upgradeButton->SetActive(allowWorkShop && isOpen);
    lockDescription->SetText(isOpen ? "" : VehicleDataExtensions::GetObtainingDescription(car));
    if (room) room->ShowRarity(rarity);
    // In the skins mode the light is on for closed cars too.
    if (garageLight) garageLight->SetOn(isOpen || !allowWorkShop);

    if (watchAdsButton) watchAdsButton->Owner().SetActive(false);
    GlowButtonExtensions::SetGlowing(*playButton, isOpen);
    // Must be asked before SetActive below changes the answer: only a button that is about to
    // appear is renewed, not one that was there for the previous car.
    if (isOpen && !playButton->Owner().IsActiveSelf()) FreshWindows::Renew(*playButton);  // where a price was
    playButton->Owner().SetActive(isOpen);

    // The filter marks the open cars only while the row is in that order and the centred car is
    // open. A closed car marks its rarity in either order.
    if (isOpen && sortMode == SortMode::GroupPlayerCars) {
        rarityFilter->OnOpenedCarSelected();
    } else {
        rarityFilter->OnRaritySelected(rarity);
    }
}

void GaragePresenter::UpdateCarStats() const {
    if (allowWorkShop) return;
    const PlayableArcadeCarAsset& car = CurrentCarInfo().Car();
    // GetCurrentLevel needs somewhere to put the car's info; only the level it returns is used
    // here.
    Garage::CarInfo* info = nullptr;
    const StatPoints points =
        car.Metadata().Progression().GetPointsAtLevel(Garage::GetCurrentLevel(car.ModelName(), info));
    speed->SetValue(float(points.power));
    armor->SetValue(float(points.armor));
    mobility->SetValue(float(points.mobility));
}

void GaragePresenter::HandleHolder() {
    // Stops first in any case, so that moving to a closed car also ends the turning of the one
    // before.
    instances.StopSpinning();
    if (CurrentCarIsOpen() && !IsWorkshopVisible()) instances.Spin(CurrentCarInfo(), rotationSpeed);
}

// ---- Buying

void GaragePresenter::ShowPurchase() {
    // Drops the request for the car before: an answer that came late would put that car's box
    // under this one.
    boxRequest.Clear();
    // The button stays hidden until a price or an offer turns up below.
    ShowPurchasableData(nullptr);
    if (CurrentCarIsOpen()) return;

    const PlayableVehicleMetadata& metadata = CurrentCarInfo().Car().Metadata();
    if (ITransaction* transaction = nullptr; metadata.IsProvidable(transaction)) {
        // A transaction that cannot be shown casts to null, which keeps the button hidden. The
        // rarity's box is looked up only for a car that has no transaction of its own.
        ShowPurchasableData(dynamic_cast<const IShowable*>(transaction));
    } else if (Rarity* rarity = metadata.GetRarity()) {
        CheckPurchasableRarity(*rarity);
    }
}

void GaragePresenter::ShowPurchasableData(const IShowable* data) const {
    purchaseButton->Owner().SetActive(data != nullptr);
    if (data) FreshWindows::Renew(*purchaseButton);
    // A price goes to ShowInfo, and anything else, such as the box offer, goes to Show with its
    // text and icon.
    const auto* price = dynamic_cast<const IShowablePrice*>(data);
    carPriceLabel->ShowInfo(price);
    if (data && !price) carPriceLabel->Show(*data);
}

void GaragePresenter::CheckPurchasableRarity(Rarity& rarity) {
    // Looking up a new rarity adds an empty entry, which the next line fills. Later visits reuse
    // it, and ClaimPurchase takes its predicator from here.
    std::shared_ptr<CarBoxChancePredicator>& predicator = cachedPredictors[rarity.Id()];
    if (!predicator) predicator = std::make_shared<CarBoxChancePredicator>(rarity);
    boxRequest.Add(Purchase::ShopItemRequest(predicator, "car_rarity", false).Subscribe([this](ShopItem* item) {
        // With no item for sale the button remains hidden, as ShowPurchase left it.
        if (!item) return;
        const Showable offer(LocalizableString("garage.buy_box"), item->GetIcon());
        ShowPurchasableData(&offer);
    }));
}

void GaragePresenter::ClaimPurchase() {
    // The car may have been opened since the price was drawn; nothing is charged for it then.
    if (CurrentCarIsOpen()) return;

    const PlayableArcadeCarAsset& car = CurrentCarInfo().Car();
    if (ITransaction* provider = nullptr; car.Metadata().IsProvidable(provider)) {
        // The answer may come when the garage is gone. The callback holds the deal itself, so a
        // paid car is opened even then, and only the sound needs the presenter.
        Provide(*provider, [presenter = Handle(this), deal = CarTransaction(car, provider)](bool isPaid) {
            if (isPaid) {
                Garage::OpenCar(deal);
                if (presenter) presenter->purchaseSound.Play();
            } else if (const auto* price = dynamic_cast<const IMoneyPrice*>(deal.Provider())) {
                // Reached only for a price in money; with another kind of provider a failed deal
                // ends here without a message.
                ShoppingProvider::OnNotEnoughMoney(*price);
            }
        });
    } else if (const Rarity* rarity = car.Metadata().GetRarity(); rarity && cachedPredictors.contains(rarity->Id())) {
        AddToThis(Purchase::ShopItemRequest(cachedPredictors[rarity->Id()], "car", true).Subscribe());
    }
}

void GaragePresenter::OnWatchAdsButtonClick() {
    Ads::ShowRewarded(*this, WindowName);
}

void GaragePresenter::HandleResult(ShowResult result) {
    // An advert that was not watched to the end brings neither fuel nor a ride.
    if (result != ShowResult::Finished) return;
    // Adds the cost of one ride, and only when the fuel falls short: at a cost of 5 with 3 left, 5
    // are added; with 6 left, none.
    if (Fuel& fuel = Wealth::Total().GetFuel(); !fuel.IsEnoughToRide()) fuel.Add(float(fuel.RideCost()));
    menuWindow->Play();
}

// ---- Input

void GaragePresenter::OnBeginDrag(Vector2 pointer) {
    // A glide that kept running would place the row anew in each frame, against the finger.
    instances.StopMoving();
    instances.StopSpinning();
    originX = pointer.x;
}

void GaragePresenter::OnDrag(Vector2 pointer) {
    // Pixels for one place: a transitionValue of 0.25 on a width of 1000 gives 250. Dragging from
    // 600 to 200 is then 1.6 places, and from lastSnapIndex 3 that makes 4.6, so car 5 is centred.
    const float sensetivity = transitionValue * float(Display::Width());
    const float places = (originX - pointer.x) / sensetivity;
    SetIndex(RoundToInt(places + float(lastSnapIndex)), false);
    // Anchored to the car where the drag began, since the places are counted from there and not
    // from the car centred now.
    instances.Shift(lastSnapIndex, places);
}

void GaragePresenter::OnEndDrag() {
    // From here the next drag counts from the new car. The glide covers the part of a place that
    // is left, 0.4 when the drag stopped at 4.6.
    lastSnapIndex = currentIndex;
    instances.MoveTo(currentIndex, carMoveTime);
    // The drag stopped the spin, and if it ended on the same car, OnIndexChanged has not started
    // it again.
    HandleHolder();
}

void GaragePresenter::OnClick(Vector2 position) {
    constexpr float CenterThreshold = 0.25f;  // part of the screen, to each side
    // Covers the middle half of the screen both ways: on a width of 1000, from 250 to 750.
    if (std::abs(position.x / float(Display::Width()) - 0.5f) <= CenterThreshold &&
        std::abs(position.y / float(Display::Height()) - 0.5f) <= CenterThreshold)
        OpenWorkshop();
}

void GaragePresenter::OnPlayClicked() const {
    // The row may have moved on while the button showed its press.
    if (CurrentCarIsOpen()) menuWindow->OnPlayButtonClicked();
}

void GaragePresenter::OnPurchaseClicked() {
    // The car on show may be another one by now, with another price.
    if (wantedCar == &CurrentCarInfo()) ClaimPurchase();
}

void GaragePresenter::OnRaritySelected(Rarity* rarity) {
    // The order must be right before the search, or the index found would belong to the old row.
    if (sortMode != SortMode::GroupByRarity) Sort(SortMode::GroupByRarity);
    const int first =
        instances.IndexOf([rarity](const ShowroomCar& car) { return car.Car().Metadata().GetRarity() == rarity; });
    // A rarity without cars gives -1, which becomes the first car.
    OnSetIndexFromButton(std::max(0, first));
}

void GaragePresenter::OnOpenCarsSelected() {
    if (sortMode != SortMode::GroupPlayerCars) Sort(SortMode::GroupPlayerCars);
    // An open car keeps its place in the centre. For a closed one the row goes to its start, which
    // relies on this order putting open cars first.
    if (!CurrentCarIsOpen()) OnSetIndexFromButton(0);
}

// ---- Gains from anywhere

void GaragePresenter::OnCarOpened(const std::string& model) {
    if (instances.IndexOf(model) < 0) return;
    // Opening can change the car's place in the order, so the row is sorted before its index is
    // looked up.
    Sort(sortMode);
    // Forced, because the car may be the centred one already, and its lock and price would
    // otherwise stay on the screen.
    SetIndexAndPosition(instances.IndexOf(model), true);
    AffectMaterials(CurrentCarInfo());
    CurrentCarInfo().ShowLevel();
}

void GaragePresenter::OnSkinObtained(const ISkinInfo& skin) const {
    const int index = instances.IndexOf(skin.ModelName());
    if (index < 0) return;
    try {
        ShowroomCar& car = instances[index];
        if (const SceneObject* view = car.Car().Skins().FindSkin(skin.SkinName())) car.Wear(*view);
    } catch (...) {
        // The failure is logged and goes no further, so it cannot reach the source that announced
        // the skin.
        Log::Shout(std::current_exception());
    }
}

// ---- The workshop

bool GaragePresenter::IsWorkshopVisible() const {
    return workshopWindow->IsShowing();
}

void GaragePresenter::ActualizeWorkshopWindow() const {
    if (currentIndex < 0) return;
    ShowroomCar& car = CurrentCarInfo();
    // The window gets the car even while it is hidden, so it is up to date when it opens. The
    // holder follows only for an open car in a visible window.
    workshopWindow->Assign(car.Car(), &car);
    if (IsWorkshopVisible() && car.IsOpened()) workshopWindow->SetCarHolder(car.GetTransform());
}

void GaragePresenter::OpenWorkshop() {
    centerClickSound.Play();
    // In the workshop mode a closed car gives only the click sound, while the skins window opens
    // for closed cars too.
    if (!IsWorkshopVisible() && (CurrentCarIsOpen() || !allowWorkShop)) workshopWindow->Show();
    if (skinsButtonAlert->IsActiveSelf()) {
        CustomPrefs::SetBool(SkinWindowShownKey, true);
        skinsButtonAlert->SetActive(false);
    }
}

void GaragePresenter::SwitchWorkshopState() {
    IsWorkshopVisible() ? workshopWindow->Hide() : OpenWorkshop();
}

void GaragePresenter::OnWorkshopShow() {
    if (allowWorkShop && offersPresentor) offersPresentor->InitUpgradeOfferLabel();
    instances.StopSpinning();
    carStatsBlock->SetActive(false);
    if (allowWorkShop)
        for (SceneObject* object : objectsToHide) object->SetActive(false);
    // The index may have been set while the window was hidden, so the holder is handed over now.
    ActualizeWorkshopWindow();
}

void GaragePresenter::OnWorkshopHide() {
    carStatsBlock->SetActive(!allowWorkShop);
    if (allowWorkShop)
        for (SceneObject* object : objectsToHide) object->SetActive(true);
    // Comes after the objects are switched back on, so that ShowCarInfo and ShowPurchase decide
    // last which buttons stay. It also lets an open car turn again.
    OnIndexChanged();
}

}  // namespace Vrumble
