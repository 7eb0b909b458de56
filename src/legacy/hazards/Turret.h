#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// Faces the player's car and fires at it within 60 m. It is gone once the player is 300 m away.
class Turret final : public Component {
    DECLARE_TYPE(Turret)

public:
    void Fire();

protected:
    void OnFrame() override;

private:
    float rof = 30;  ///< rounds a minute
    Handle<Transform> muzzle;
    Handle<SceneObject> muzzleEffect;
    Handle<SceneObject> projectile;
    Handle<SceneObject> stand;  ///< all that belongs to it, and goes with it

    double nextFire = 0;  ///< game time
};

}  // namespace Vrumble::Legacy
