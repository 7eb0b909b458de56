#pragma once

#include <cstdint>
#include <memory>

#include "combat/weapons/WeaponData.h"
#include "combat/weapons/controllers/Ammo.h"
#include "combat/weapons/controllers/WeaponController.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"

namespace Vrumble::WeaponSystem {

class IAttackProvider;
struct MountingPoint;

/// What came of asking a gun to reload; the values add up.
enum class ReloadResult : std::uint8_t {
    EmptyAmmo = 0,
    HasAmmoInClip = 1,
    HasAmmoToReload = 2,
    ReloadStarted = 6,  ///< includes `HasAmmoToReload`
};

constexpr bool HasFlag(ReloadResult result, ReloadResult flag) {
    return (int(result) & int(flag)) == int(flag);
}

/// A weapon with a clip and a storage of rounds. It never reloads by itself, and is used up by the reload that finds
/// both empty.
class GunController : public WeaponController {
    DECLARE_TYPE(GunController)
public:
    /// Fills the first clip.
    void Init(const GunData& gunData, std::shared_ptr<IAttackProvider> provider, const MountingPoint& point);

    const GunData& Data() const final { return data; }
    int CurrentAmmoInClip() const { return ammo.currentClip; }
    int Storage() const { return ammo.storage; }
    bool HasAmmoInClip() const { return ammo.HasAmmoInClip(); }
    bool HasAmmoToReload() const { return ammo.HasAmmoToReload(); }

    /// The attack interval has passed, and no reload is pending.
    bool CanMakeNextShot() const;
    bool CanAttack() const { return HasAmmoInClip() && CanMakeNextShot(); }
    bool IsReloading() const { return !reloader.IsDisposed(); }
    bool HasIncompleteReload() const { return reloadTimeLeft > 0; }
    /// Falls from 1 at the start of a reload to 0 at its end.
    float ReloadPartLeft() const { return HasIncompleteReload() ? reloadTimeLeft / data.reloadTime : 0; }

    /// Fires one shot if the gun can. An empty clip raises `ClipEnded` instead.
    void Attack() override;
    virtual ReloadResult Reload();
    /// The gun can't shoot until the next `Reload` has done the rest.
    virtual void InterruptReload() { reloader.Dispose(); }

    Event<>& ReloadStarted() { return reloadStarted; }
    Event<>& ReloadEnded() { return reloadEnded; }
    Event<>& ClipEnded() { return clipEnded; }
    Event<>& AmmoEnded() { return ammoEnded; }
    /// Tells the rounds in the clip and those in the storage.
    Event<int, int>& AmmoChenged() { return ammoChenged; }

protected:
    GunController() = default;

    void OnDisposing() override;

private:
    void StepReload();

    GunData data;
    Ammo ammo;
    Disposable reloader;
    float reloadTimeLeft = 0;  ///< seconds
    Event<> reloadStarted;
    Event<> reloadEnded;
    Event<> clipEnded;
    Event<> ammoEnded;
    Event<int, int> ammoChenged;
};

class SimpleGun final : public GunController {
    DECLARE_TYPE(SimpleGun)
};

}  // namespace Vrumble::WeaponSystem
