#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "carlogic/configs/CarConfig.h"
#include "carlogic/handlers/CarHandler.h"
#include "carlogic/handlers/WayCarmaMachine.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "vehicles/damage/Damage.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

class Ability;
class DamageSource;

/// Has charge of the player's older car: it steers by the player's fingers, readies the abilities, and books the crash.
class InputCarHandler final : public CarHandler {
    DECLARE_TYPE(InputCarHandler)
public:
    static constexpr float pointPerSecond = 1;
    static constexpr float kDamagingLowAltitude = -20;  ///< m; a car below it has fallen out of the world

    /// Raised when one is set up.
    static Event<InputCarHandler&>& OnPlayerAppeared();
    /// Raised with the car's place about every 7.5 m.
    static Event<Vector3>& OnPlayerMove();

    CarGroup Group() const override { return CarGroup::Player; }
    bool IsPunishRequired() const override { return WayCarma.IsPunishRequired(); }
    const std::vector<Handle<Ability>>& GetAbilities() const { return abilities; }

    /// Sets the car's turret, if it has one, on the nearest older police car in sight.
    void Fire();

    /// The last one applied, at first what the car came with. Nothing for a car that takes none.
    const std::optional<CarConfig>& GetConfig() const { return config; }
    void ApplyConfig(const CarConfig& value);
    /// Gives the car back what it came with.
    void ResetConfig();

    static std::uint32_t CalculateVrumblepoints(double lifetime);

    WayCarmaMachine WayCarma;

protected:
    void OnAwake() override;
    void OnPhysicsStep() override;
    void OnFrame() override;
    void OnCarDestroyed(const DamageSource& source) override;

private:
    float Yaw() const;
    void OnPlayerMoved();
    void CheckMissionsEverySecond();
    /// Made at the crash: the car may be gone when the events are sent.
    std::function<void()> LogCrashInfo(const DamageSource& source) const;

    std::vector<Handle<Ability>> abilities;
    Vector3 prevPoint;  ///< of the last stretch of the way
    std::optional<CarConfig> config;
    std::optional<CarConfig> configDefault;
    std::vector<Damage> damages;
    int prevSecond = 1;
};

}  // namespace Vrumble
