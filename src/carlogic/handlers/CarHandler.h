#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "vehicles/driving/DrivingInput.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

class DamageSource;
class VehicleController;

namespace WeaponSystem {
class WeaponSystemInstaller;
}  // namespace WeaponSystem

/// Has charge of the car on its object, which it registers and arms. Without a car it goes away.
class CarHandler : public DisposableBehaviour {
    DECLARE_TYPE(CarHandler)
public:
    /// Raised when a handler has got its car.
    static Event<CarHandler&>& OnCarAppeared();

    /// Null when the car is gone.
    VehicleController* Car() const { return car; }
    /// Null for a car that carries no weapons.
    WeaponSystem::WeaponSystemInstaller* WeaponInstaller() const;
    virtual CarGroup Group() const { return CarGroup::Undefined; }
    bool IsInGame() const;
    /// True when the driver has it too easy: police are to come from straight ahead, too.
    virtual bool IsPunishRequired() const { return false; }

    /// The car goes by that source from now on.
    void Init(IDrivingInputSource source);

protected:
    CarHandler() = default;

    /// The creation hook; the car is there.
    virtual void OnAwake() {}
    virtual void OnCarDestroyed(const DamageSource&) {}

    void OnCreate() final;

private:
    void SetUpWeapons();

    Handle<VehicleController> car;
};

}  // namespace Vrumble
