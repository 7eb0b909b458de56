/*
 * Gives the weapon installer a seeker for the player when the component is created. An installer
 * set in the data goes before the one on the same object; with neither, nothing happens.
 */
#include "combat/weapons/PlayerSeekerSetter.h"

#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/targets/TargetSeeker.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(PlayerSeekerSetter, BASES(Component) FIELDS(weaponSystemInstaller))

void PlayerSeekerSetter::OnCreate() {
    if (!weaponSystemInstaller) weaponSystemInstaller = Get<WeaponSystemInstaller>();
    if (weaponSystemInstaller) weaponSystemInstaller->SetTargetSeeker(TargetSeeker::PlayerTargetSeeker());
}

}  // namespace Vrumble::WeaponSystem
