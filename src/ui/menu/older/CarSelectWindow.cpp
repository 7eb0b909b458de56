/*
 * Builds a grid of cards from the playable cars and ties it to the car in the scene and to the
 * upgrade window. A pressed card goes to OpenCarWindow, which has the service make that car,
 * assigns its asset to the upgrade window and shows it. When that window is hidden, ResetSelected
 * brings back the last used car, so a car that was merely looked at doesn't stay. The cards are
 * made over the first frames after the start, and until then the methods that walk through them
 * find an empty list.
 */
#include "ui/menu/older/CarSelectWindow.h"

#include <algorithm>

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/cars/CarMetaInfo.h"
#include "core/app/PlatformConditioned.h"
#include "core/logs/Log.h"
#include "core/scene/UIExtensions.h"
#include "economy/garage/Garage.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/windows/LOG_UIEVENT.h"
#include "ui/menu/garage/RotatablePreview.h"
#include "ui/menu/older/CarCatalogue.h"
#include "ui/menu/older/CarSelectItem.h"
#include "ui/menu/older/CarSelectService.h"
#include "ui/menu/workshop/CarUpgradeWindow.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/VehicleMessages.h"

namespace Vrumble {

DEFINE_TYPE(CarSelectWindow,
            BASES(NavigableWindow) FIELDS(selectButton, carPreview, carUpgradeWindow, selectService, itemTemplate,
                                          contentArea, spacingCoeff) CALLS(OpenCurrentCarWindow, UnlockAll))

void CarSelectWindow::OnCreate() {
    if (carUpgradeWindow) BindUpgradeWindow();
    AddToThis(
        VehicleMessages::PlayerAppeared().Subscribe([this](VehicleController& car) { OnPlayerCarAppeared(car); }));
    AddToThis(carPreview->onClick.Add([this] { OpenCurrentCarWindow(); }));
    if (!PlatformConditioned::IsDevBuild()) return;
    int index = 0;
    for (const auto& [name, info] : CarCatalogue::Playables())
        Log::Main(Format("item {0} in playable catalogue: {1}", index++, name));
}

void CarSelectWindow::BindUpgradeWindow() {
    // Must run once for an upgrade window, or closing it would reset the car twice: OnCreate does
    // it for one that is set, OpenCarWindow for one that it loads.
    AddToThis(carUpgradeWindow->Hided().Subscribe([this] { ResetSelected(); }));
}

void CarSelectWindow::OnStart() {
    Run(BuildCards());
}

/// Spread over frames, since the pictures of the cars take their time.
Routine CarSelectWindow::BuildCards() {
    co_await NextFrame();
    // The cards have to exist before the alert can be worked out from them and before they get
    // their places.
    CreateCards();
    co_await NextFrame();
    ActualizeAlertInfo();
    co_await NextFrame();
    SortCards();
    DoTutorialThings();
}

void CarSelectWindow::CreateCards() {
    // Screen ratio over the preferred one, at most 1: 1024x768 gives 1.333 / 1.778 = 0.75, while a
    // 2400x1080 screen would give 1.25 and stays at 1.
    const float scale = std::min(1.f, float(Display::Width()) / float(Display::Height()) / kPreferredRatio);
    for (const auto& [name, info] : CarCatalogue::Playables()) {
        CarSelectItem& card = *Instantiate(*itemTemplate, contentArea.Get());
        card.SetName(name);
        RectTransform& rect = *RectTransform::From(&card.GetTransform());
        UIExtensions::SetWidth_RatioPreserved(rect, scale * rect.Width());
        // Overwritten by each card. They share one template and one scale, so the last size serves
        // for the whole grid.
        size = rect.Size();
        card.Init(*info, [this](CarMetaInfo& pressed) { OpenCarWindow(pressed); });
        items.push_back(&card);
    }
    spacing = Scale(size, spacingCoeff);
    // Rounds up for a half-filled row: 5 cards make (5 + 1) / 2 = 3 rows.
    const auto rows = float((items.size() + 1) / 2);
    // Moves the lower edge down to make room for the rows. With cards 200 high and gaps of 20, 3
    // rows need 2 * 20 + 220 * 3 = 700, so the offset is -700.
    contentArea->SetOffsetMin({0, -(2 * spacing.y + (size.y + spacing.y) * rows)});
}

void CarSelectWindow::SortCards() {
    std::ranges::stable_sort(items, &CarSelectItem::CompareByOpening);
    const Vector2 step = size + spacing;
    // The columns stand half a step left and right of the middle, and the rows go down from the
    // top gap. With a step of 220 and a gap of 20, card 3 is in the right column at y = -220 * 1 -
    // 20 = -240.
    for (std::size_t i = 0; i < items.size(); ++i)
        RectTransform::From(&items[i]->GetTransform())
            ->SetAnchoredPosition({step.x * (float(i % 2) - 0.5f), -step.y * float(i / 2) - spacing.y});
}

void CarSelectWindow::ActualizeCarInfo() {
    for (const Handle<CarSelectItem>& item : items) item->Refresh();
}

void CarSelectWindow::ActualizeAlertInfo() {
    // Refreshed first, so that the alert on the menu button comes from the cards' present state.
    ActualizeCarInfo();
    if (MenuButtonBase* button = AssotiatedButton())
        button->SetAlert(std::ranges::any_of(items, [](const CarSelectItem* item) { return item->IsAlert(); }));
}

void CarSelectWindow::Refresh() {
    try {
        OnRefresh();
    } catch (const std::exception& error) {
        Log::Shout(Format("something went wrong when Actualizing Alert Info\n{0}", error.what()));
        // One more try in the next frame. It calls OnRefresh and not Refresh, so a second failure
        // doesn't book a third try.
        AddToThis(Streams::NextFrame().Subscribe([this](Unit) { Guarded([this] { OnRefresh(); }); }));
    }
}

void CarSelectWindow::OnRefresh() {
    SortCards();
    ActualizeAlertInfo();
    DoTutorialThings();
}

void CarSelectWindow::DoTutorialThings() {
    // Several refreshes may ask for this; OpenCurrentCarWindow returns if the upgrade window is
    // already showing.
    if (Tutorial::Flags::Show::UpgradeWindow())
        AddToThis(Streams::NextFrame().Subscribe([this](Unit) { OpenCurrentCarWindow(); }));
}

void CarSelectWindow::OpenCarWindow(CarMetaInfo& info) {
    LOG_UIEVENT::CLICK("CarUpgradeWindow", Current() ? Current()->WindowName() : "(null)");
    if (!carUpgradeWindow) {
        carUpgradeWindow = LoadAndCreate<CarUpgradeWindow>(*GetTransform().Parent());
        if (!carUpgradeWindow) return;
        BindUpgradeWindow();
    }
    // Does nothing if this model is already in the scene, as when the call comes from
    // OpenCurrentCarWindow.
    selectService->CreateCurrent(*info.Car());
    AssignUpgradeWindow(*selectService->CurrentCar());  // also when the car was there already
    if (selectButton) selectButton->SetInteractable(Garage::IsCarOpened(info));
    carUpgradeWindow->Show();
}

void CarSelectWindow::OpenCurrentCarWindow() {
    const CarBehaviour* car = selectService->CurrentCar();
    // Unlike a press on a card, this doesn't load an upgrade window that isn't there yet.
    if (!car || !carUpgradeWindow || carUpgradeWindow->IsShowing()) return;
    if (auto* info = car->Get<CarMetaInfo>()) return OpenCarWindow(*info);
    Log::Shout(ToUpper("так не пойдёт! чтобы открыть окно апгрейда, у тачки должно быть CarMetaInfo!"));
}

void CarSelectWindow::ResetSelected() {
    const CarBehaviour* car = selectService->CurrentCar();
    // The right car is already there, so neither it nor the select button has to change.
    if (car && car->ModelName() == CarCatalogue::LastUsedCarName()) return;
    selectService->ResetToSelected();
    if (selectButton) selectButton->SetInteractable(Garage::IsCarOpened(CarCatalogue::LastUsedCarName()));
}

void CarSelectWindow::UnlockAll() {
    Garage::UnlockAll();
    // Updates the cards where they stand; their order and the menu button's alert wait for the
    // next Refresh.
    ActualizeCarInfo();
}

void CarSelectWindow::OnPlayerCarAppeared(VehicleController& vehicle) {
    // Made once and kept. The service destroys the car's own object, not its parent, so the holder
    // outlives each change of car.
    if (!holder) holder = &SceneObject::Create("Holder")->GetTransform();
    Transform& place = vehicle.GetTransform();
    // Takes the car's place before it takes the car, so that the car sits at the holder's origin.
    holder->SetPositionAndRotation(place.Position(), place.Rotation());
    place.SetParent(holder);
    CarExtensions::SetAsPreview(vehicle);
    carPreview->Init(*holder);
    AssignUpgradeWindow(vehicle);
}

void CarSelectWindow::AssignUpgradeWindow(const VehicleController& car) const {
    // The car may appear before an upgrade window has been loaded; OpenCarWindow then assigns it
    // later.
    if (!carUpgradeWindow || !car.Get<CarMetaInfo>()) return;
    // Both kinds of car share their upgrade tables and their records in the garage.
    if (const PlayableArcadeCarAsset* asset = VehicleCatalogue::GetCarAsset(car)) carUpgradeWindow->Assign(*asset);
}

}  // namespace Vrumble
