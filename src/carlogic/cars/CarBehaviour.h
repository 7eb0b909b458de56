#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "carlogic/cars/OldHull.h"
#include "carlogic/engines/IEngine.h"
#include "core/physics/ColliderCoefficients.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Handle.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/Damage.h"
#include "vehicles/stats/HullStats.h"

namespace Engine {
class Collider;
struct Collision;
}  // namespace Engine

namespace Vrumble {

class Chassis;
struct Damage;
class DamageSource;

/// A car of the older kind, which a designer puts together from components in one template. To the rest of the game it
/// is a vehicle like any other. It differs in its hull, in what collisions do to it, and in how it crashes.
///
/// Its object has a `VehiclePhysicalModel` before it, and an `OlderCarView` below.
class CarBehaviour : public VehicleController, public ICollisionReceiver {
    DECLARE_TYPE(CarBehaviour)
public:
    static constexpr float IMPULSE_PER_DMG_POINT = 100;  ///< N·s
    static constexpr const char* CONFIGS_FOLDER_NAME = "Configs/Car/";

    /// The car's own name, else that of its `CarMetaInfo`, else what its object's name says. Templates answer, too.
    std::string ModelName() const override;
    /// "Cars_Stag(Clone)" gives "Stag".
    static std::string FormatName(std::string_view name);

    OldHull& GetOldHull() const { return static_cast<OldHull&>(Hull()); }
    IEngine& GetOldEngine() const { return static_cast<IEngine&>(GetEngine()); }
    /// Null when its template has none.
    Chassis* GetChassis() const { return chassis; }
    /// Where its template has it; configurations count from there.
    Vector3 DefaultCenterOfMass() const { return centerOfMass; }

    // ---- Driving

    bool Ignition() const { return GetEngine().IsRunning(); }
    /// A wreck doesn't start.
    void SetIgnition(bool value);
    void Launch() override { SetIgnition(true); }
    void TurnOff() override { SetIgnition(false); }
    /// Seconds of game time from the first ignition to now, or to the crash; 0 before.
    double Lifetime() const override;

    // ---- Damage

    bool TakesCollisionsItself() const override { return true; }
    bool IsDestroyed() const override { return crashTime || VehicleController::IsDestroyed(); }
    /// Raises `DamageTaked` for a hit that has got through the armour, before the crash that it may cause.
    DamageResult TakeDamage(const Damage& damage) override;
    /// Takes what a collision does, by the other side's tag and layer.
    void Vrumble(const Collision& collision, float baseCoefficient = 1);
    /// The part of a collision's damage that it takes with that collider. Raises OutOfRangeError below 0.
    void SetCustomCoefficientFrom(const Collider& collider, float coefficient);
    static float GetDamageFromImpulse(float impulse) { return impulse / IMPULSE_PER_DMG_POINT; }

    float GetDamageCoefficient(const Collision& collision) { return coefficients.GetCoefficient(collision); }
    /// Raises `Crashed`, and does nothing else.
    void ForceInvokeCrashed(const DamageSource& source) { Crashed().Raise(source); }

    /// Raised after each collision that could have hurt it.
    Event<const Collision&>& OnVrumble() { return vrumbled; }
    /// Raised right after `Crashed`.
    Event<const DamageSource&>& OnDestroyed() { return destroyed; }
    /// Raised in place of both by a car that crashes out of the player's sight. It is gone at once.
    Event<const DamageSource&>& OnSilentCrash() { return silentlyCrashed; }
    /// Whether analytics count its silent crashes.
    bool NormalCrashAnyway = false;

    /// Adds to the log of older cars, which waits for `ReleaseLog`.
    static void Print(std::string message);
    static void ReleaseLog();

protected:
    CarBehaviour() = default;

    virtual std::unique_ptr<IEngine> CreateEngine() = 0;
    /// Called when the ignition has gone on or off.
    virtual void OnIgnition(bool /*isOn*/) {}
    /// Before the other side's tag and layer count.
    virtual float CalculateDamage(const Collision& collision);
    /// Seconds from the frame after its crash until other cars pass through the wreck; nothing for never.
    virtual std::optional<float> SolidWreckTime() const { return {}; }

    virtual void CreateCrashEffect();
    /// The end of a car that the player doesn't see.
    virtual void SilentCrash(const DamageSource& source);

    void OnCreate() override;
    void OnCollisionEnter(const Collision& collision) override;

private:
    void OnHullCrash(const DamageSource& source) override;
    void SpinAway() const;
    void BecomeWreck();

    std::string modelName;
    HullStats hullStats{OldHull::BASE_INTEGRITY, 1};
    Handle<Chassis> chassis;            ///< the first one on or below its object when none is set
    Handle<SceneObject> crashTemplate;  ///< that of any wrecked car when none is set
    Vector3 centerOfMass;
    std::vector<std::pair<Handle<Collider>, float>> customCoefficients;

    ColliderCoefficients coefficients;
    // Game time.
    std::optional<double> appearTime;
    std::optional<double> crashTime;
    Vector3 lastImpulse;  ///< N·s

    Event<const Collision&> vrumbled;
    Event<const DamageSource&> destroyed;
    Event<const DamageSource&> silentlyCrashed;
};

}  // namespace Vrumble
