#pragma once

#include "vehicles/registry/VehicleRegistry.h"

/// The player's car as long as it lives.
class FakeCar final : public Vrumble::IVehicle {
public:
    FakeCar() { Vrumble::VehicleRegistry::RegisterPlayer(this); }
    ~FakeCar() override { Vrumble::VehicleRegistry::RegisterPlayer(nullptr); }

    bool IsValid() const override { return true; }
    bool IsCrashed() const override { return isCrashed; }
    float GetSpeedCoeff() const override { return speed; }

    bool isCrashed = false;
    float speed = 0.5f;
};
