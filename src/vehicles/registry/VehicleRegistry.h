#pragma once

#include <functional>
#include <vector>

#include "engine/physics/Collision.h"
#include "vehicles/damage/DamageableVehicleOptions.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

class DamageSource;
class VehicleController;

/// Gets rid of a wreck.
using VehicleDestroyHandler = std::function<void(VehicleController&, const DamageSource&)>;

namespace Vehicle {

inline constexpr float kDefaultDestroyTime = 10;  ///< seconds

/// Takes the wreck away after `kDefaultDestroyTime`.
void DefaultDestroyHandler(VehicleController& vehicle, const DamageSource& source);

}  // namespace Vehicle

/// The vehicles in play. Collisions hurt them, and their wrecks disappear after a while. A wreck leaves by itself.
class VehicleRegistry {
public:
    /// The last one that was registered as the player, also when it is a wreck. Null when it is gone.
    static VehicleController* CurrentPlayer();
    /// Null takes the player away, with an error in the console.
    static void RegisterPlayer(VehicleController* vehicle);

    /// False for a wreck, and for one that is registered.
    static bool TryRegisterVehicle(VehicleController& vehicle);
    static bool TryRegisterVehicle(VehicleController& vehicle, CarGroup group);
    /// Puts a registered vehicle into a group. False for a wreck, and for one that is in it.
    static bool TryRegisterToGrouped(CarGroup group, VehicleController& vehicle);

    static bool IsPlayer(const Body* body);
    /// Whether it is the player's car, or the wreck of one that he had earlier in the ride.
    static bool HasBeenPlayer(const Body* body);
    /// Whether the body is that of a registered vehicle; `vehicle` becomes it, or null.
    static bool IsVehicle(const Body* body, VehicleController*& vehicle);

    // ---- Groups

    static std::vector<VehicleController*> GetGroup(CarGroup group);
    static std::vector<VehicleController*> GetGroups(std::initializer_list<CarGroup> groups);
    static bool IsRegisteredInGroup(const Body* body, CarGroup group);
    /// `group` becomes the first group that has it, or `Player` when none does.
    static bool IsRegisteredInAnyGroup(const Body* body, CarGroup& group);
    static bool AreRegisteredInSameGroup(const Body* first, const Body* second);

    // Rules for single bodies. They replace earlier ones and end with their vehicle.

    static void RegisterDamageableOptions(const Body& body, const DamageableVehicleOptions& options);
    /// The part of the damage that the vehicle takes when it runs into something with that collider. Ignored below 0.
    static void RegisterCoefficient(const Body& body, const Collider& collider, float coefficient);
    /// Replaces the wreck's end after 10 seconds.
    static void RegisterSpecialDestroyHandler(const Body& body, VehicleDestroyHandler handler);

    /// Forgets everything but the player. It goes with `DamageableRegistry::Clear`.
    static void Clear();

private:
    friend class CollisionDamage;

    /// What the body's own rules leave of a collision's damage; 0 for nothing.
    static float GetDamageFactor(const Body& body, const Collision& collision);
    static void OnCrash(VehicleController& vehicle, const DamageSource& source);
    static void Forget(ObjectId body);
};

}  // namespace Vrumble
