/*
 * Remembers one vehicle at a time, given directly through `Init` or by the message that a player's
 * car has appeared. A later car replaces the earlier one.
 */
#include "vehicles/stats/VehicleStatsPresenter.h"

#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleMessages.h"

namespace Vrumble {

DEFINE_TYPE(VehicleStatsPresenter, BASES(Component) FIELDS(observeCurrentPlayer))

void VehicleStatsPresenter::OnCreate() {
    // The callback holds `this`, so the subscription must not outlive the component.
    if (observeCurrentPlayer)
        Own(VehicleMessages::PlayerAppeared().Subscribe([this](VehicleController& car) { Init(car); }));
}

void VehicleStatsPresenter::Init(VehicleController& value) {
    vehicle = &value;
}

VehicleController* VehicleStatsPresenter::Vehicle() const {
    return vehicle;
}

}  // namespace Vrumble
