#pragma once

#include <cstddef>

#include "engine/scene/Handle.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/DrivingInput.h"
#include "world/map/Cell.h"

/// Drives a car on and on through the streets, always the same way. Where there are none it drives in rounds.
class StreetDriver {
public:
    explicit StreetDriver(Vrumble::VehicleController& car) : car(&car) {}

    Vrumble::DrivingInput operator()();

private:
    void ChooseNext();
    Engine::Vector3 Target() const;

    Engine::Handle<Vrumble::VehicleController> car;
    Vrumble::Cell from;
    Vrumble::Cell to;
    int junctions = 0;
    std::size_t round = 1;  ///< where it drives to without streets
    int waiting = 0;        ///< frames in which the car has hardly moved
};
