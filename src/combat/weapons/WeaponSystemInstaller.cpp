/*
 * Mounts weapons on a car's free points and takes them off again. Listed weapons and pickups alike
 * go through `TryInstallWeapon`, which checks the assets, finds a point, creates the weapon and,
 * for a gun with a shooter asset, its shooter, then records them together and raises an event.
 * `installedWeapons` is the one record of which points are taken, and `Remove` is the one way out
 * of it. A target seeker or hesitation that is set later doesn't reach shooters that exist
 * already, whereas `DontAttack` also reaches mounted weapons.
 */
#include "combat/weapons/WeaponSystemInstaller.h"

#include <algorithm>
#include <string>

#include "app/analytics/EventParams.h"
#include "app/analytics/Events.h"
#include "combat/weapons/IWeapon.h"
#include "combat/weapons/WeaponData.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/shooting/Shooter.h"
#include "combat/weapons/shooting/ShooterAsset.h"
#include "core/collections/RandomItem.h"
#include "engine/base/Format.h"
#include "engine/physics/Body.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "world/map/MapGenerator.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(WeaponSystemInstaller, BASES(WeaponCarrier) FIELDS(mountingPoints, weapons, allowManualShooting))

namespace {

// Shared by all installers and asked whenever a shooter is created for the player, so a change
// leaves existing shooters as they are.
bool (*manualShootingTest)() = nullptr;

/// Names the file of a faulty asset in the console.
template <class TAsset>
bool IsSoundAsset(const TAsset& asset) {
    const std::string fault = asset.FindFault();
    if (!fault.empty())
        Console::Error(
            Format("{0}.json can't be mounted: {1}", asset.Path().empty() ? asset.Name() : asset.Path(), fault));
    return fault.empty();
}

// An entry without a weapon asset fails silently, a faulty one with an error. The shooter asset is
// optional, but a faulty one rejects the whole entry.
bool IsSoundEntry(const WeaponEntry& entry) {
    return entry.weaponAsset && IsSoundAsset(*entry.weaponAsset) &&
           (!entry.shooterAsset || IsSoundAsset(*entry.shooterAsset));
}

}  // namespace

void WeaponSystemInstaller::SetManualShootingTest(bool (*test)()) {
    manualShootingTest = test;
}

void WeaponSystemInstaller::Init(bool isDummy) {
    // The flag is set before the dummy is ruled out, so a dummy counts as initialised too and the
    // later `Init(false)` from `OnStart` mounts nothing on it.
    if (std::exchange(isInitialized, true) || isDummy) return;

    // The order matters: an entry takes the first free point that suits it, and a later one that
    // finds no free point is skipped.
    for (const WeaponEntry& entry : weapons) TryInstallWeapon(entry, false);
}

bool WeaponSystemInstaller::TryInstallWeapon(const WeaponEntry& entry, bool isPowerup) {
    // A powerup needs a free point as well. One that suits only taken points is refused, and the
    // car keeps what it has.
    const MountingPoint* point = IsSoundEntry(entry) ? GetMountingPoint(entry.weaponAsset->Data()) : nullptr;
    if (!point) return false;

    IWeapon& weapon = entry.weaponAsset->CreateController(*point);
    for (const Body* body : excluded)
        if (body) weapon.DontAttack(*body);
    auto* gun = dynamic_cast<GunController*>(&weapon);
    const auto shooter = gun && entry.shooterAsset ? CreateShooter(*entry.shooterAsset, *gun) : nullptr;

    // The new weapon isn't in `installedWeapons` yet, so making room clears the others without
    // touching it. Recorded any earlier, it would be removed with them.
    if (isPowerup) {
        Own(weapon.Wasted().Subscribe([this, point = *point](IWeapon&) { Remove(point); }));
        MakeRoomForPowerup(weapon);
        isInitialized = true;  // the listed weapons are among those that it replaces, mounted or not
    }
    installedWeapons.push_back({*point, &weapon, shooter});
    // Raised after the record is stored, so that listeners find the weapon among
    // `InstalledWeapons`.
    weaponInstalled.Raise(weapon, shooter);
    return true;
}

std::shared_ptr<Shooter> WeaponSystemInstaller::CreateShooter(const ShooterAsset& asset, GunController& gun) const {
    const Body* body = ThisBody();
    // The car's own body must be ruled out before the shooter gets the seeker, or the gun could
    // choose its own car as a target.
    if (body) targetSeeker->Exclude(*body);
    const auto shooter = asset.CreateShooter(gun, targetSeeker);
    shooter->SetHesitation(hesitation);
    // Firing by hand needs the player's car, this installer's permission, and a test that is set
    // and agrees. Otherwise the shooter keeps the type that it was created with.
    if (CarExtensions::IsPlayer(body) && allowManualShooting && manualShootingTest && manualShootingTest())
        shooter->SetType(ShooterType::Manual);
    return shooter;
}

void WeaponSystemInstaller::MakeRoomForPowerup(const IWeapon& weapon) {
    EventParams event = EVENT::MODE::POWERUP(weapon.Data().name);
    event.Type("WEAPON").Location(MapGenerator::TryGetSectorName(GetTransform().Position()));
    int number = 0;
    // The names must be gathered before `DisposeWeapons` empties the list. Two old weapons give
    // the parameters "removed weapon 1" and "removed weapon 2".
    ForEachInstalled(
        [&](IWeapon& old, Shooter*) { event.Param(Format("removed weapon {0}", ++number), old.Data().name); });
    DisposeWeapons();
    event.Log();
}

bool WeaponSystemInstaller::PlaceFirstAvailableWeapon(const std::vector<WeaponEntry>& list, bool isPowerup) {
    for (const WeaponEntry& entry : list)
        if (TryInstallWeapon(entry, isPowerup)) return true;
    return false;
}

// The caller's list stays shuffled. As the other entries are tried when the first can't be
// mounted, this fails only when none can.
bool WeaponSystemInstaller::PlaceRandomAvailableWeapon(std::vector<WeaponEntry>& list, bool isPowerup) {
    Shuffle(list);
    return PlaceFirstAvailableWeapon(list, isPowerup);
}

const MountingPoint* WeaponSystemInstaller::GetMountingPoint(const WeaponData& data) const {
    for (const MountingPoint& point : mountingPoints)
        if (CanPlace(point, data)) return &point;
    return nullptr;
}

bool WeaponSystemInstaller::CanPlace(const MountingPoint& point, const WeaponData& data) const {
    return point.point && point.IsCompatibleTo(data) && !HasWeapon(point);
}

// Ignores what is mounted now: with a gun on the only suitable point, `CanPlace` refuses a second
// gun while this still says yes.
bool WeaponSystemInstaller::Fits(const WeaponEntry& entry) const {
    return IsSoundEntry(entry) && std::ranges::any_of(mountingPoints, [&](const MountingPoint& point) {
               return point.point && point.IsCompatibleTo(entry.weaponAsset->Data());
           });
}

// The result points into `installedWeapons`, so it holds only until the next mounting or removal.
const WeaponSystemInstaller::Installed* WeaponSystemInstaller::HasWeapon(const MountingPoint& point) const {
    const auto found = std::ranges::find(installedWeapons, point, &Installed::point);
    return found != installedWeapons.end() ? &*found : nullptr;
}

void WeaponSystemInstaller::Remove(const MountingPoint& point) {
    const auto found = std::ranges::find(installedWeapons, point, &Installed::point);
    if (found == installedWeapons.end()) return;
    // Copied and erased before anything is disposed, so that code which runs during the disposal
    // finds the point free and a repeated `Remove` returns at once. `point` may refer to the
    // erased entry itself, as it does when `DisposeWeapons` calls, so it must not be read after
    // the erasure.
    const Installed removed = *found;
    installedWeapons.erase(found);
    if (removed.shooter) removed.shooter->Dispose();
    if (removed.weapon) removed.weapon->Dispose();
    weaponRemoved.Raise();
}

void WeaponSystemInstaller::ForEachInstalled(const std::function<void(IWeapon&, Shooter*)>& action) const {
    for (const Installed& installed : std::vector(installedWeapons))  // the action may remove some
        if (installed.weapon) action(*installed.weapon, installed.shooter.get());
}

void WeaponSystemInstaller::Dispose() {
    // Keeps a later `Init` from mounting the listed weapons.
    isInitialized = true;
    DisposeWeapons();
}

void WeaponSystemInstaller::DisposeWeapons() {
    while (!installedWeapons.empty()) Remove(installedWeapons.front().point);
}

Body* WeaponSystemInstaller::ThisBody() const {
    return GetInParents<Body>();
}

void WeaponSystemInstaller::DontAttack(Body& body) {
    excluded.push_back(&body);
    // The list above serves weapons still to come; this tells those already mounted.
    ForEachInstalled([&](IWeapon& weapon, Shooter*) { weapon.DontAttack(body); });
}

void WeaponSystemInstaller::ExcludeSelf() {
    if (Body* body = ThisBody()) DontAttack(*body);
}

}  // namespace Vrumble::WeaponSystem

namespace Vrumble {

WeaponSystemInstaller* WeaponExtensions::TryGetWeaponSystem(const VehicleController& car) {
    const VehiclePhysicalModel* model = car.PhysicalModel();
    // The cast also gives null for a carrier of another kind.
    return model ? dynamic_cast<WeaponSystemInstaller*>(model->WeaponSystem()) : nullptr;
}

}  // namespace Vrumble
