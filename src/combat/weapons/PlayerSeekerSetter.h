#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem {

class WeaponSystemInstaller;

/// Makes a car's weapons hunt the player alone.
class PlayerSeekerSetter final : public Component {
    DECLARE_TYPE(PlayerSeekerSetter)
protected:
    void OnCreate() override;

private:
    Handle<WeaponSystemInstaller> weaponSystemInstaller;  ///< the own object's when none is set
};

}  // namespace Vrumble::WeaponSystem
