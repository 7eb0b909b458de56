#pragma once

#include <memory>

#include "combat/weapons/IWeapon.h"
#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/shooting/Shooter.h"
#include "combat/weapons/targets/PhysicalDamageable.h"
#include "engine/events/Disposable.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class TextGUI;
class VehicleController;

/// The button of the player's weapon: its picture, what is left of it, and a mark on its target. It is there as long as
/// the car has a weapon that works.
class WeaponPresenter final : public View<Handle<VehicleController>> {
    DECLARE_TYPE(WeaponPresenter)
public:
    /// Whether the player fires by hand in the mode that rides play now.
    static bool IsManualShooting();
    /// Whether the weapon is one that the player fires. Rams and blades work by themselves.
    bool HasTrigger() const { return hasTrigger; }

    /// `shooter` may be null.
    void Show(WeaponSystem::IWeapon& weapon, const std::shared_ptr<WeaponSystem::Shooter>& shooter);
    void DisplayRemainingResources(int current, int remains);

protected:
    void OnInit() override;
    void OnDisposing() override;
    void OnAssign(const Handle<VehicleController>& car) override;

private:
    void DropWeapon();
    void ForgetWeapon();
    void ShowResources(WeaponSystem::IWeapon& weapon);
    bool CanFire() const;
    void OnFireButtonClick();
    void UpdateButton();
    void UpdateTargetIcon();

    Handle<SpriteImage> weaponIcon;
    Handle<TextGUI> weaponResources;
    Handle<Button> fireButton;        ///< may be missing
    Handle<SpriteImage> reloadShade;  ///< covers the part of the button that a reload has still to do; may be missing
    Handle<SceneObject> targetIconTemplate;
    Vector3 targetIconPositionOffset;  ///< m from the target's body

    Handle<WeaponSystem::GunController> gunController;  ///< none for a melee weapon
    std::shared_ptr<WeaponSystem::Shooter> shooter;
    bool hasTrigger = false;
    Disposable activeBurst;  ///< of a gun without a shooter
    Handle<SceneObject> targetIconInstance;
    DisposableSet carSubscriptions;
    DisposableSet weaponSubscriptions;
};

}  // namespace Vrumble
