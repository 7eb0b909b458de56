#pragma once

#include <memory>

#include "engine/events/Stream.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/IVehicleInfo.h"
#include "vehicles/VehicleRepresentation.h"
#include "vehicles/damage/IDamageable.h"
#include "vehicles/damage/SimpleHull.h"
#include "vehicles/driving/VehicleEngine.h"

namespace Vrumble {

/// What a vehicle is made of.
struct VehicleParts {
    VehicleRepresentation representation;
    std::unique_ptr<SimpleHull> hull;
    std::unique_ptr<VehicleEngine> engine;

    /// "invalid engine; invalid hull; ", or "" when nothing is missing.
    std::string FindMissing() const;
};

/// A vehicle that somebody can drive, hurt and wreck. It lives on the object of its body, and as long.
///
/// A hit that wrecks it raises the hull's `IntegrityChanged`, `TurnedOff` if it was running, `InputReceived` once for
/// each driver who lets go, and `Crashed`.
///
/// The game puts its vehicles together with `Create`. The older cars, which come whole from a template, derive from it.
class VehicleController : public Component, public IVehicleInfo, public IDamageable {
    DECLARE_TYPE(VehicleController)
public:
    /// Standing still. Raises ArgumentError when a part is missing.
    template <class TController = VehicleController>
    static TController& Create(VehicleParts parts) {
        auto& vehicle = *HomeOf(parts).template Add<TController>();
        vehicle.Assemble(std::move(parts));
        return vehicle;
    }

    std::string ModelName() const override { return representation.modelName; }
    /// Null when it is gone, as the body is.
    VehiclePhysicalModel* PhysicalModel() const { return representation.physicalModel; }
    Body* GetBody() const { return PhysicalModel() ? PhysicalModel()->GetBody() : nullptr; }
    IVehicleView* View() const { return representation.view; }
    SimpleHull& Hull() const { return *hull; }
    VehicleEngine& GetEngine() const { return *engine; }

    // ---- Driving

    /// Starts the engine, also after `TurnOff`. For a running car it only repeats the notice.
    virtual void Launch();
    virtual void TurnOff();
    Event<>& Started() { return started; }
    /// Raised when a running vehicle stops, whatever the reason.
    Event<>& TurnedOff() { return turnedOff; }
    /// Seconds of game time since the last launch.
    virtual double Lifetime() const;

    /// Sends in every frame in which the engine runs, from launch to launch. Never ends by itself.
    Stream<Unit> ObserveEveryWorkUpdate();

    void SetDrivingInput(DrivingInput input);
    Event<DrivingInput>& InputReceived() { return inputReceived; }
    /// Speed as a part of the maximum.
    float GetSpeedCoeff() const;

    void EnablePhysics() const { representation.EnablePhysics(); }
    void DisablePhysics() const { representation.DisablePhysics(); }

    // ---- Damage

    /// Whether the vehicle itself reacts to collisions and gets rid of its own wreck. Otherwise the registry does both.
    virtual bool TakesCollisionsItself() const { return false; }
    bool IsDestroyed() const override { return hull->IsDestroyed(); }
    Event<const DamageSource&>& Crashed() override { return crashed; }
    Event<const Damage&>& DamageTaked() override { return damageTaked; }
    DamageResult TakeDamage(const Damage& damage) override;
    void Crash(const DamageSource& source) override { hull->Crash(source); }

protected:
    /// Called once, before anything else. Raises ArgumentError when a part is missing.
    void Assemble(VehicleParts parts);
    void OnDestroy() override;

private:
    /// The object of the body. Raises ArgumentError when a part is missing.
    static SceneObject& HomeOf(const VehicleParts& parts);
    virtual void OnHullCrash(const DamageSource& source);

    VehicleRepresentation representation;
    std::unique_ptr<SimpleHull> hull;
    std::unique_ptr<VehicleEngine> engine;
    double launchTime = 0;  ///< game time

    Event<> started;
    Event<> turnedOff;
    Event<DrivingInput> inputReceived;
    Event<const DamageSource&> crashed;
    Event<const Damage&> damageTaked;
};

}  // namespace Vrumble
