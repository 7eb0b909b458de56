#pragma once

#include <memory>
#include <optional>

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/configs/CarConfig.h"
#include "carlogic/engines/IEngine.h"
#include "carlogic/engines/OldEngine.h"
#include "carlogic/engines/OldEngineStats.h"

namespace Vrumble {

class OldEngine;

/// The usual older car: an `OldEngine` on a `BiaxialChassis`, tuned by a `CarConfig`.
class Car_2axle_OldEngine final : public CarBehaviour {
    DECLARE_TYPE(Car_2axle_OldEngine)
public:
    /// The stats of the running engine.
    OldEngineStats& EngineStats() const { return static_cast<OldEngine&>(GetEngine()).stats; }

    CarConfig GetConfig() const;
    void ApplyConfig(const CarConfig& config);

protected:
    std::unique_ptr<IEngine> CreateEngine() override;
    void OnIgnition(bool isOn) override;
    std::optional<float> SolidWreckTime() const override { return 0; }
    void OnPhysicsStep() override;

private:
    OldEngineStats engineStats;
};

}  // namespace Vrumble
