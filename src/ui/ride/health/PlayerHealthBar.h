#pragma once

#include "ride/CarInitableBehaviourService.h"
#include "ride/GameModeOptions.h"

namespace Vrumble {

/// Hangs a bar over the player's car, as the game mode wants it. An older car always gets one.
class PlayerHealthBar final : public CarInitableBehaviourService {
    DECLARE_TYPE(PlayerHealthBar)
public:
    void Init(VehicleController& car) override;

protected:
    void OnCreate() override;

private:
    HealthBarOptions optionsWithoutMode = HealthBarOptions::None;  ///< such as on the tutorial's course
};

}  // namespace Vrumble
