/*
 * Follows the weapons of the assigned car and drives the fire button, ammo text, reload shade and
 * target mark. OnAssign listens to the car's installer, whose events lead to Show or DropWeapon.
 * Show binds one weapon at a time: its subscriptions go into weaponSubscriptions, including a
 * late-frame update of the button and mark, and ForgetWeapon clears that set before another weapon
 * is bound. A press goes through CanFire, then to the shooter or, without one, to a burst on the
 * gun itself.
 */
#include "ui/ride/hud/WeaponPresenter.h"

#include <limits>

#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/aiming/IAimer.h"
#include "combat/weapons/controllers/GunControllerExtensions.h"
#include "combat/weapons/controllers/MeleeWeaponController.h"
#include "combat/weapons/views/WeaponView.h"
#include "core/graphics/RideCamera.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ride/GameMode.h"
#include "ride/GameModeOptions.h"
#include "ride/GamemodeSettings.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(WeaponPresenter,
            BASES(View<Handle<VehicleController>>) FIELDS(weaponIcon, weaponResources, fireButton, reloadShade,
                                                          targetIconTemplate, targetIconPositionOffset))

bool WeaponPresenter::IsManualShooting() {
    const GameMode* mode = GamemodeSettings::Current().GetCurrentMode();
    return mode && mode->WeaponActivationType() == ActivationType::Manually;
}

void WeaponPresenter::OnInit() {
    if (fireButton) AddToThis(fireButton->Clicked().Add([this] { OnFireButtonClick(); }));
}

void WeaponPresenter::OnDisposing() {
    carSubscriptions.Clear();
    ForgetWeapon();
    Destroy(targetIconInstance);
}

void WeaponPresenter::OnAssign(const Handle<VehicleController>& car) {
    WeaponSystemInstaller* installer =
        CarExtensions::IsInGame(car) ? WeaponExtensions::TryGetWeaponSystem(*car) : nullptr;
    if (!installer) return;

    carSubscriptions.Clear();
    // Starts from a hidden view. Weapons installed before this point raise no event here, so the
    // loop below shows them; of several, the last one stays, since each Show forgets the one
    // before.
    DropWeapon();
    carSubscriptions.Add(
        installer->WeaponInstalled().Subscribe([this](auto& weapon, auto& itsShooter) { Show(weapon, itsShooter); }));
    // A crash takes the weapons off, too.
    carSubscriptions.Add(installer->WeaponRemoved().Subscribe([this] { DropWeapon(); }));
    for (const auto& installed : installer->InstalledWeapons()) Show(*installed.weapon, installed.shooter);
}

void WeaponPresenter::Show(WeaponSystem::IWeapon& weapon, const std::shared_ptr<WeaponSystem::Shooter>& itsShooter) {
    ForgetWeapon();
    gunController = dynamic_cast<WeaponSystem::GunController*>(&weapon);
    shooter = itsShooter;
    // Needs gunController from the cast above: a melee weapon gives null and so has no trigger,
    // whatever the mode.
    hasTrigger = gunController && IsManualShooting();

    if (weaponIcon) weaponIcon->SetSprite(weapon.View().GetIcon());
    ShowResources(weapon);
    weaponSubscriptions.Add(weapon.Wasted().Subscribe([this](auto&) { DropWeapon(); }));
    weaponSubscriptions.Add(Streams::EveryLateFrame().Subscribe([this](Unit) {
        UpdateButton();
        UpdateTargetIcon();
    }));
    UpdateButton();
    ViewExtensions::Show(this);
}

void WeaponPresenter::DropWeapon() {
    ForgetWeapon();
    ViewExtensions::Hide(this);
}

void WeaponPresenter::ForgetWeapon() {
    // The set also holds a running burst, so dropping the weapon ends it along with the frame
    // updates.
    weaponSubscriptions.Clear();
    gunController = nullptr;
    shooter = nullptr;
    // No frame update is left to hide the mark, so it must happen here. The instance is kept for
    // the next target.
    if (targetIconInstance) targetIconInstance->SetActive(false);
}

void WeaponPresenter::ShowResources(WeaponSystem::IWeapon& weapon) {
    if (gunController) {
        DisplayRemainingResources(gunController->CurrentAmmoInClip(), gunController->Storage());
        weaponSubscriptions.Add(gunController->AmmoChenged().Subscribe(
            [this](int clip, int storage) { DisplayRemainingResources(clip, storage); }));
    } else if (auto* melee = dynamic_cast<WeaponSystem::MeleeWeaponController*>(&weapon)) {
        DisplayRemainingResources(melee->CurrentDurability(), 0);
        weaponSubscriptions.Add(melee->StrikeSucceed().Subscribe(
            [this, melee](auto&) { DisplayRemainingResources(melee->CurrentDurability(), 0); }));
    }
}

void WeaponPresenter::DisplayRemainingResources(int current, int remains) {
    // 12 rounds in the clip and 48 in storage read as "60"; a melee weapon passes 0 for the second
    // number, so its durability stands alone.
    if (weaponResources) weaponResources->SetText(std::to_string(current + remains));
}

bool WeaponPresenter::CanFire() const {
    const VehicleController* car = Data();
    // Without a car only the time scale counts; a paused game, at scale 0, fires nothing.
    const bool isRiding = Time::Scale() > 0 && (!car || car->GetEngine().IsRunning());
    return hasTrigger && isRiding && gunController && gunController->CanAttack() && activeBurst.IsDisposed();
}

void WeaponPresenter::OnFireButtonClick() {
    if (!CanFire()) return;
    if (shooter) return shooter->ExecuteShootCommand();
    constexpr int WholeClip = std::numeric_limits<int>::max();
    // Kept twice: activeBurst makes CanFire refuse a second burst until this one is over, and the
    // set ties it to the weapon.
    activeBurst = weaponSubscriptions.Add(
        WeaponSystem::GunControllerExtensions::ObservableBurstThenReload(*gunController, WholeClip, 0).Subscribe());
}

void WeaponPresenter::UpdateButton() {
    if (reloadShade) reloadShade->SetFillAmount(gunController ? gunController->ReloadPartLeft() : 0);
    if (!fireButton) return;
    fireButton->SetInteractable(hasTrigger);
    // Between two shots it takes no presses, but keeps its colour: it would flicker.
    if (!CanFire()) fireButton->Lock();
}

void WeaponPresenter::UpdateTargetIcon() {
    const bool isWanted = shooter && ViewExtensions::IsVisible(*this);
    // Without a shooter or a visible view the target is empty, which hides an existing mark and
    // creates none.
    const auto target = isWanted ? shooter->GetAimer().ActiveTarget() : WeaponSystem::PhysicalDamageable();
    if (target && !targetIconInstance && targetIconTemplate) targetIconInstance = Instantiate(*targetIconTemplate);
    if (!targetIconInstance) return;
    targetIconInstance->SetActive(bool(target));
    if (!target) return;
    Transform& icon = targetIconInstance->GetTransform();
    icon.SetPosition(target.Position() + targetIconPositionOffset);
    // Taking over the camera's rotation keeps the mark facing the screen.
    if (const Camera* camera = RideCamera::Current()) icon.SetRotation(camera->GetTransform().Rotation());
}

}  // namespace Vrumble
