#pragma once

#include "carlogic/abilities/ReloadableAbility.h"
#include "combat/explosions/Force.h"
#include "engine/scene/Handle.h"

namespace Engine {
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble {

class Detonator;

/// Throws a parcel ahead, which blows up.
class Delivery final : public ReloadableAbility {
    DECLARE_TYPE(Delivery)
protected:
    void ApplyEffect() override;
    void OnDestroy() override;

private:
    void Detonate();

    Handle<Transform> spawnPoint;
    Handle<SceneObject> parcelTemplate;  ///< has a `Detonator` and a body
    float detonateTime = 1;              ///< seconds
    Force throwForce;

    Handle<Detonator> throwable;  ///< the same one for every throw
};

}  // namespace Vrumble
