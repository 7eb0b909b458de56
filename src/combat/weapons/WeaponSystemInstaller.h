#pragma once

#include <memory>
#include <utility>
#include <vector>

#include <functional>
#include "combat/weapons/MountingPoint.h"
#include "combat/weapons/assets/WeaponEntry.h"
#include "combat/weapons/targets/TargetSeeker.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "vehicles/physics/WeaponCarrier.h"

namespace Engine {
class Body;
}

namespace Vrumble {
class VehicleController;
}

namespace Vrumble::WeaponSystem {

class GunController;
class IWeapon;
class Shooter;
class ShooterAsset;
struct WeaponData;

/// Owns a car's mounting points and the weapons on them. It mounts those that the designer listed when the car starts.
class WeaponSystemInstaller final : public WeaponCarrier {
    DECLARE_TYPE(WeaponSystemInstaller)
public:
    struct Installed {
        MountingPoint point;
        Handle<IWeapon> weapon;
        std::shared_ptr<Shooter> shooter;  ///< null for a weapon without one
    };

    /// Tells all installers whether the ride wants the player to fire by hand. Without a test it doesn't.
    static void SetManualShootingTest(bool (*test)());

    /// Mounts the listed weapons, once. A showroom's dummy gets none.
    void Init(bool isDummy);

    /// Mounts a weapon on the first free point that takes it. As a powerup it throws all others off, though only once
    /// it has its point, and goes itself when it is used up. False, and nothing changes, when there is no point; also,
    /// with an error in the console, for faulty assets.
    bool TryInstallWeapon(const WeaponEntry& entry, bool isPowerup);
    /// Whether one of the list could be mounted.
    bool PlaceFirstAvailableWeapon(const std::vector<WeaponEntry>& list, bool isPowerup);
    /// Shuffles the list first.
    bool PlaceRandomAvailableWeapon(std::vector<WeaponEntry>& list, bool isPowerup);
    /// Raised with the weapon and its shooter, which may be null.
    Event<IWeapon&, const std::shared_ptr<Shooter>&>& WeaponInstalled() { return weaponInstalled; }
    /// Raised after a weapon was taken off, whatever the reason.
    Event<>& WeaponRemoved() { return weaponRemoved; }

    /// The first free point that takes the weapon, or null.
    const MountingPoint* GetMountingPoint(const WeaponData& data) const;
    /// Whether that point takes the weapon and is free.
    bool CanPlace(const MountingPoint& point, const WeaponData& data) const;
    /// Whether the weapon could be mounted if the car had no other.
    bool Fits(const WeaponEntry& entry) const;
    /// Null when the point is free.
    const Installed* HasWeapon(const MountingPoint& point) const;
    /// All mounted weapons, in the order in which they came.
    const std::vector<Installed>& InstalledWeapons() const { return installedWeapons; }

    /// The shooter may be null.
    void ForEachInstalled(const std::function<void(IWeapon&, Shooter*)>& action) const;

    void Remove(const MountingPoint& point);
    void DisposeWeapons();
    void RemoveAll() { DisposeWeapons(); }
    void Dispose() override;

    /// Null when the car has no body.
    Body* ThisBody() const;
    /// No weapon of this car hurts that body, be it mounted now or later.
    void DontAttack(Body& body);
    /// No weapon of this car hurts the car itself.
    void ExcludeSelf();
    const std::vector<Handle<Body>>& Excluded() const { return excluded; }

    const std::shared_ptr<TargetSeeker>& GetTargetSeeker() const { return targetSeeker; }
    /// Sets who finds the targets of the weapons that are mounted from now on.
    void SetTargetSeeker(std::shared_ptr<TargetSeeker> value) { targetSeeker = std::move(value); }
    /// When it is false, the player's guns fire by themselves in every ride.
    void SetAllowManualShooting(bool value) { allowManualShooting = value; }
    /// The guns that are mounted from now on wait so many seconds longer before each burst.
    void SetHesitation(float seconds) { hesitation = seconds; }

protected:
    void OnStart() override { Init(false); }
    void OnDestroy() override { RemoveAll(); }

private:
    std::shared_ptr<Shooter> CreateShooter(const ShooterAsset& asset, GunController& gun) const;
    void MakeRoomForPowerup(const IWeapon& weapon);

    std::vector<MountingPoint> mountingPoints;  ///< the preferred ones first
    std::vector<WeaponEntry> weapons;
    bool allowManualShooting = true;

    float hesitation = 0;  ///< seconds
    bool isInitialized = false;
    std::shared_ptr<TargetSeeker> targetSeeker = TargetSeeker::AllPlayingTargetSeeker();
    std::vector<Installed> installedWeapons;
    std::vector<Handle<Body>> excluded;
    Event<IWeapon&, const std::shared_ptr<Shooter>&> weaponInstalled;
    Event<> weaponRemoved;
};

}  // namespace Vrumble::WeaponSystem

namespace Vrumble {
using WeaponSystem::WeaponSystemInstaller;

namespace WeaponExtensions {

/// Null for a vehicle that carries no weapons.
WeaponSystemInstaller* TryGetWeaponSystem(const VehicleController& car);

}  // namespace WeaponExtensions

}  // namespace Vrumble
