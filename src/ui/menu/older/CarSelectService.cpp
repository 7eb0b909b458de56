/*
 * Keeps one car of the older kind in the scene, as a copy of a template from the catalogue. The
 * choice is an index into a sorted list: a step or a reset moves it, UpdateCar hands the template
 * to CreateCurrent, and that swaps the car and announces it. Init has to run first, since until
 * then the list is empty and steps do nothing. The panel is made when it is first shown, and after
 * that it is just filled anew.
 */
#include "ui/menu/older/CarSelectService.h"

#include <algorithm>
#include <utility>

#include "app/analytics/Events.h"
#include "carlogic/cars/CarController_old.h"
#include "carlogic/cars/CarMetaInfo.h"
#include "carlogic/cars/CarSkinManager.h"
#include "carlogic/cars/Car_2axle_OldEngine.h"
#include "carlogic/configs/CarConfig.h"
#include "carlogic/configs/CarConfig_prev.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "ride/handlers/InputCarHandler.h"
#include "ui/menu/older/CarCatalogue.h"
#include "ui/menu/older/CarCatalogueService.h"
#include "ui/menu/older/CarSelectView.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleMessages.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {

DEFINE_TYPE(CarSelectService, BASES(BaseCarSelectService) FIELDS(AllowApplyConfig, uiArea)
                                  CALLS(SetCurrentAsSelected, ShowSelectMenu, ChangeCarIndex))

void CarSelectService::Init() {
    Init(CarCatalogueService());
}

void CarSelectService::Init(const CarCatalogueService& catalogue, std::function<void()> onEndSelectionAction) {
    // Without an argument this is an empty function, so a new Init also drops an earlier callback.
    onEndSelection = std::move(onEndSelectionAction);
    cars = catalogue.GetPlayableCars();
    // The order must stand before ResetToSelected looks for an index in it. Cars that compare
    // equal keep the catalogue's order.
    std::ranges::stable_sort(
        cars, [](const CarBehaviour* a, const CarBehaviour* b) { return CarMetaInfo::CompareByOpening(*a, *b); });
    ResetToSelected();
}

void CarSelectService::ResetToSelected() {
    const auto found = std::ranges::find(cars, CarCatalogue::LastUsedCarName(),
                                         [](const CarBehaviour* car) { return car->ModelName(); });
    // A name that isn't in the list leads to the first car.
    currentCarIndex = found != cars.end() ? int(found - cars.begin()) : 0;
    UpdateCar();
}

void CarSelectService::ChangeCarIndex(bool toUp) {
    if (cars.empty()) return;
    const int count = int(cars.size());
    // Adding count - 1 steps back without a negative remainder: of 5 cars, 0 goes down to (0 + 4)
    // % 5 = 4, and 4 goes up to 5 % 5 = 0.
    currentCarIndex = (currentCarIndex + (toUp ? 1 : count - 1)) % count;
    UpdateCar();
}

void CarSelectService::UpdateCar() {
    if (!cars.empty()) CreateCurrent(*cars[currentCarIndex]);
}

void CarSelectService::CreateCurrent(VehicleController& source) {
    const auto* original = dynamic_cast<CarBehaviour*>(&source);
    if (!original) return;
    if (CarExtensions::IsInGame(currentCar)) {
        // The same model stays as it is, so nothing is registered or raised a second time.
        if (currentCar->ModelName() == original->ModelName()) return;
        RemoveCurrent();
    }
    CarBehaviour& car = *Instantiate(*original, MapGenerator::SpawnPosition());
    currentCar = &car;
    // Comes before the car is announced, so that listeners meet it after the config step and with
    // an input handler.
    if (AllowApplyConfig) ApplyConfig(car);
    VehicleRegistry::RegisterPlayer(&car);
    if (!car.Get<InputCarHandler>()) car.Owner().Add<InputCarHandler>();
    VehicleMessages::RegisterPlayer(car);
    carUpdated.Raise(car);
    CarCatalogueService::CarViewed(car.ModelName());
}

void CarSelectService::RemoveCurrent() {
    if (auto* skins = currentCar->Get<CarSkinManager>()) skins->ResetSkin();
    DestroyNow(&currentCar->Owner());  // the next one stands in the same place
}

void CarSelectService::ApplyConfig(CarBehaviour& car) {
    if (auto* twoAxle = dynamic_cast<Car_2axle_OldEngine*>(&car)) CarConfig::TryApplyFromResources(*twoAxle);
    if (auto* oldController = dynamic_cast<CarController_old*>(&car))
        CarConfig_prev::TryApplyFromResources(*oldController);
}

bool CarSelectService::IsAvailable(const VehicleController& car) const {
    return CarCatalogueService::IsCarAvailable(car);
}

void CarSelectService::SetCurrentAsSelected() const {
    if (currentCar) SetAsSelected(*currentCar);
}

void CarSelectService::SetAsSelected(const VehicleController& car) {
    CarCatalogueService::SelectCar(car);
}

void CarSelectService::ShowSelectMenu() {
    ShowSelectView();
    EVENT::UI::CLICK("CarSelectView", "CarSelectService").Log();
}

void CarSelectService::ShowSelectView() {
    if (!currentCar) return;
    if (!currentView) {
        currentView = Instantiate(*CarSelectView::GetTemplate(), uiArea.Get());
        currentView->InitView(*this);
        // Reads onEndSelection at the time of closing, so a callback from a later Init is the one
        // that runs.
        Own(currentView->OnHided().Subscribe([this] {
            if (onEndSelection) onEndSelection();
            LogSelectEvent();
        }));
    }
    const bool opened = IsAvailable(*currentCar);
    const auto* info = currentCar->Get<CarMetaInfo>();
    // An available car shows its name, another one its condition, or "Locked" if it has no
    // CarMetaInfo to ask.
    currentView->ShowCarInfo(opened, opened ? currentCar->ModelName() : info ? info->Condition().ToString() : "Locked");
}

void CarSelectService::ChangeCarIndexAndShowInfo(bool toUp) {
    ChangeCarIndex(toUp);
    ShowSelectView();
}

}  // namespace Vrumble
