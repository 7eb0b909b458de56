#pragma once

#include <vector>

#include "legacy/cars/DriftCar.h"

namespace Vrumble::Legacy::CarLogic {

/// The plainer kind of car in the first game: it drives while the game runs and brakes otherwise. Nothing wrecks it.
class Car final : public DriftCar {
    DECLARE_TYPE(Car)

public:
    // Only cars that aren't a `Car_old`.
    static Car* Player();
    static std::vector<Car*> Enemies();

protected:
    void OnCreate() override;
    float TopSpeed() const override { return maxSpeed; }
    void Drive(float slip) override;
    void PlaySound(int driftingWheels) override;

private:
    float brakeForce = 0;  ///< N·m on each wheel
};

}  // namespace Vrumble::Legacy::CarLogic
