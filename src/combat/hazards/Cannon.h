#pragma once

#include "combat/hazards/Gun.h"

namespace Vrumble {

class ActiveStateEffect;
class Missile;

/// Fires one missile each time that it is activated.
class Cannon final : public Gun {
    DECLARE_TYPE(Cannon)
public:
    void Fire();

protected:
    void OnStart() override;
    void OnActivate() override;
    void OnDeactivate() override {}

private:
    Handle<Missile> missileTemplate;
    float missileVelocity = 150;  ///< m/s
    float missileLifetime = 10;   ///< seconds
    Handle<ActiveStateEffect> muzzleFire;
};

}  // namespace Vrumble
