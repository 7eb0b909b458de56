#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/configs/CarConfig_prev.h"
#include "carlogic/engines/CarStats.h"
#include "carlogic/engines/CarStatsSettings.h"
#include "carlogic/engines/IEngine.h"
#include "engine/scene/Handle.h"

namespace Engine {
struct Collision;
}  // namespace Engine

namespace Vrumble {

class DamagableCollider;
class Wheel;

/// The oldest kind of older car: its engine drives single wheels, its parts take more or less damage, and a flat
/// `CarConfig_prev` tunes it.
class CarController_old final : public CarBehaviour {
    DECLARE_TYPE(CarController_old)
public:
    /// The speed in m/s.
    float Speed() const { return GetOldEngine().Speed(); }
    const std::vector<Handle<Wheel>>& Wheels() const;

    CarConfig_prev GetConfig() const;
    void ApplyConfig(const CarConfig_prev& config);

protected:
    std::unique_ptr<IEngine> CreateEngine() override;
    float CalculateDamage(const Collision& collision) override;
    std::optional<float> SolidWreckTime() const override { return 0.1f; }
    void OnCreate() override;
    void OnPhysicsStep() override;
    /// Does nothing: the car's collision receivers tell it of each collision.
    void OnCollisionEnter(const Collision&) override {}

private:
    /// The running engine's stats, unless that engine comes from an `EngineHolder`.
    CarStatsSettings& Stats();

    CarStatsSettings stats;
    std::vector<Handle<DamagableCollider>> specificParts;  ///< all on and below its object when none are set
};

}  // namespace Vrumble
