/*
 * Spends a gun's rounds and refills its clip. Shots drain the clip, and a reload counts down frame
 * by frame before it moves rounds over from the storage. The time left outlives an interrupted
 * reload and bars shooting while it is above zero, so the next `Reload` resumes the countdown
 * instead of starting anew.
 */
#include "combat/weapons/controllers/GunController.h"

#include <utility>

#include "combat/weapons/MountingPoint.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/views/WeaponView.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(GunController, BASES(WeaponController))
DEFINE_TYPE(SimpleGun, BASES(GunController))

void GunController::Init(const GunData& gunData, std::shared_ptr<IAttackProvider> provider,
                         const MountingPoint& point) {
    data = gunData;
    Mount(std::move(provider), point);
    ammo = {.clipSize = data.clipSize, .storage = data.ammoSize};
    ammo.LoadClip();
    Own(ammoEnded.Subscribe([this] { InvokeWasted(); }));
}

bool GunController::CanMakeNextShot() const {
    constexpr double Rounding = 1e-4;  // seconds; a burst that ticks at the very interval must not lose a shot
    // The first shot never waits, as `prevAttackTime` starts at minus infinity.
    return !IsDisposed() && !HasIncompleteReload() && Time::Now() - prevAttackTime >= data.AttackInterval() - Rounding;
}

void GunController::Attack() {
    if (CanMakeNextShot() && ammo.TryShot()) {
        WeaponController::Attack();
        ammoChenged.Raise(ammo.currentClip, ammo.storage);
    } else if (!HasAmmoInClip()) {
        // An empty clip raises this on each call, even within the attack interval; a loaded gun
        // that must still wait does nothing.
        clipEnded.Raise();
    }
}

ReloadResult GunController::Reload() {
    if (!HasAmmoInClip() && !HasAmmoToReload()) {
        ammoEnded.Raise();
        return ReloadResult::EmptyAmmo;
    }
    // Notes the clip before any event can change it. A reload begun with rounds left gives 6 | 1 =
    // 7, which holds all three flags.
    const auto andClip = [hasRounds = HasAmmoInClip()](ReloadResult result) {
        return ReloadResult(int(result) | (hasRounds ? int(ReloadResult::HasAmmoInClip) : 0));
    };
    // The clip must have rounds here, since the case of both empty has returned above.
    if (!HasAmmoToReload()) return ReloadResult::HasAmmoInClip;
    if (ammo.ClipIsFull() || IsReloading() || IsDisposed()) return andClip(ReloadResult::HasAmmoToReload);

    View().Reload();
    reloader = Own(Streams::EveryFrame().Subscribe([this](Unit) { StepReload(); }));
    if (!HasIncompleteReload()) reloadTimeLeft = data.reloadTime;
    reloadStarted.Raise();
    return andClip(ReloadResult::ReloadStarted);
}

void GunController::StepReload() {
    // The step that uses up the time still returns, so the clip fills one frame later: 1 s at 0.5
    // s a frame loads on the third step.
    if (HasIncompleteReload()) {
        reloadTimeLeft -= Time::Delta();
        return;
    }
    reloader.Dispose();
    ammo.LoadClip();
    reloadEnded.Raise();
    ammoChenged.Raise(ammo.currentClip, ammo.storage);
}

void GunController::OnDisposing() {
    reloader.Dispose();
    for (Event<>* event : {&reloadStarted, &reloadEnded, &clipEnded, &ammoEnded}) event->RemoveAll();
}

}  // namespace Vrumble::WeaponSystem
