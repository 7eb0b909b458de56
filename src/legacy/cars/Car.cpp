/*
 * Enters each car in the `CarRoster` that `Player` and `Enemies` read, and turns the slip given to
 * `Drive` into wheel torque and push.
 */
#include "legacy/cars/Car.h"

#include <cmath>

#include "carlogic/wheels/Wheel.h"
#include "legacy/Controller.h"
#include "legacy/cars/CarRoster.h"
#include "legacy/cars/CarSound_old.h"

namespace Vrumble::Legacy::CarLogic {

DEFINE_TYPE(Car, BASES(DriftCar) FIELDS(brakeForce))

Car* Car::Player() {
    return CarRoster<Car>::Current().player;
}

std::vector<Car*> Car::Enemies() {
    return CarRoster<Car>::Current().Enemies();
}

void Car::OnCreate() {
    CarRoster<Car>::Current().Add(*this);
    DriftCar::OnCreate();
}

void Car::Drive(float slip) {
    const bool drives = IsRunning() && Controller::GameState() == Controller::GameStates::Game;
    // The more the car slides, the less drive it gets: a slip of 0.3 in either direction leaves
    // 0.7.
    const float grip = 1 - std::abs(slip);
    for (const Wheel* wheel : wheels) {
        wheel->GetCollider()->SetMotorTorque(drives ? Torque(grip) : 0);
        wheel->GetCollider()->SetBrakeTorque(drives ? 0 : brakeForce);
    }
    // Only after the loop, so that a car that doesn't drive still has its motor cut and its brakes
    // set.
    if (!drives) return;
    TurnBody();
    Push(grip);
}

void Car::PlaySound(int driftingWheels) {
    // Each drifting wheel adds a quarter: two give 0.5.
    carSound->SetVolume("tires", 0.25f * float(driftingWheels), 1);
}

}  // namespace Vrumble::Legacy::CarLogic
