#pragma once

#include "vehicles/sound/VehicleAudioSystem.h"

namespace Vrumble {

/// Keeps a vehicle silent that would get the usual sounds otherwise.
class MutedVehicleAudioSystem final : public VehicleAudioSystem {
    DECLARE_TYPE(MutedVehicleAudioSystem)
public:
    void Play() override {}
    void Stop() override {}
    void ApplySpeedCoeff(float) override {}
};

}  // namespace Vrumble
