#pragma once

#include <functional>
#include <vector>

#include "carlogic/cars/CarBehaviour.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/menu/garage/BaseCarSelectService.h"

namespace Engine {
class RectTransform;
}  // namespace Engine

namespace Vrumble {

class CarBehaviour;
class CarCatalogueService;
class CarSelectView;
class VehicleController;

/// Steps through the older cars, and keeps the current one in the scene as the player's.
class CarSelectService final : public BaseCarSelectService {
    DECLARE_TYPE(CarSelectService)
public:
    /// Shows the cars of a catalogue of its own.
    void Init() override;
    /// Makes the last used car. `onEndSelectionAction` runs whenever the panel is closed.
    void Init(const CarCatalogueService& catalogue, std::function<void()> onEndSelectionAction = {});

    /// Null before the first one.
    CarBehaviour* CurrentCar() const override { return currentCar; }
    /// Takes only older cars.
    void SetCurrentCar(VehicleController* value) override { currentCar = dynamic_cast<CarBehaviour*>(value); }
    /// Raised with each new car, when all the game knows it as the player's.
    Event<CarBehaviour&>& CarUpdated() { return carUpdated; }
    /// A copy of that template takes the place of the current car, unless that is of the same model and no wreck.
    void CreateCurrent(VehicleController& source) override;
    void ResetToSelected() override;
    /// Shows the next car or the one before, round and round.
    void ChangeCarIndex(bool toUp);

    bool IsAvailable(const VehicleController& car) const override;
    /// Chooses the car that is shown for the next ride, if it is available.
    void SetCurrentAsSelected() const;
    static void SetAsSelected(const VehicleController& car);

    // ---- The panel

    /// Does what a player's press does.
    void ShowSelectMenu();
    void ShowSelectView();
    void ChangeCarIndexAndShowInfo(bool toUp);

private:
    void UpdateCar();
    void RemoveCurrent();
    static void ApplyConfig(CarBehaviour& car);

    bool AllowApplyConfig = true;  ///< else cars stay as their templates make them
    Handle<RectTransform> uiArea;

    std::vector<Handle<CarBehaviour>> cars;  ///< templates: the opened ones first, then by name
    int currentCarIndex = 0;
    Handle<CarBehaviour> currentCar;
    Handle<CarSelectView> currentView;
    std::function<void()> onEndSelection;
    Event<CarBehaviour&> carUpdated;
};

}  // namespace Vrumble
