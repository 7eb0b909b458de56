/*
 * Installs two weapons in a real Survival ride and checks that the tip and the fire button respond
 * just to the one with a shooter. The tip shows itself by stopping the time.
 */
#include "ui/ride/hud/WeaponPresenter.h"

#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "combat/weapons/shooting/ShooterAsset.h"
#include "engine/assets/Assets.h"
#include "engine/time/Time.h"
#include "engine/ui/controls/Button.h"
#include "ride/RideSceneTest.h"

namespace Vrumble {
namespace {

using WeaponPresenterTest = RideSceneTest;

TEST_F(WeaponPresenterTest, TipAndButtonWaitForAWeaponWithATrigger) {
    // Set before the scene loads, so that the tip is still to be shown in this ride.
    Tutorial::Flags::Show::SetWeaponTip(true);
    Scenes::Load(Literals::SCENE::SURVIVAL.index);
    Step(2);
    ride = Scenes::FindFirst<GameService>();
    ride->OnGoClicked();
    auto& weapons = *WeaponExtensions::TryGetWeaponSystem(*ride->CurrentCar());
    // The order matters: the Ram comes first and must not use up the tip, which the Minigun then
    // has to bring.
    for (const auto& [name, hasTrigger] : {std::pair("Ram", false), {"Minigun", true}}) {
        SCOPED_TRACE(name);
        const std::string shooter = std::string("Weapons/Shooters/") + name;
        ASSERT_TRUE(weapons.TryInstallWeapon({Assets::Load<WeaponSystem::WeaponAsset>(std::string("Weapons/") + name),
                                              hasTrigger ? Assets::Load<WeaponSystem::ShooterAsset>(shooter) : nullptr},
                                             true));
        Step();
        EXPECT_EQ(Time::Scale() == 0, hasTrigger);
        // The tip isn't closed here, so the time is set going by hand before the button is looked
        // at.
        Time::SetScale(1);
        Step();
        EXPECT_EQ(Scenes::FindFirst<WeaponPresenter>()->Get<Button>()->IsInteractable(), hasTrigger);
    }
}

}  // namespace
}  // namespace Vrumble
