#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Collider;
}

namespace Vrumble {

class CopsSpawner;
class VehicleController;

/// Makes an ambush of a `CopsSpawner`. Once sprung, it is set up again when the player has got away from it.
class CopsSpawnerController final : public DisposableBehaviour {
    DECLARE_TYPE(CopsSpawnerController)

public:
    /// The car that the police will chase.
    void SetTaget(VehicleController& vehicle);
    /// Parks the cars and arms the zone, unless it is armed.
    void SpawnCops();
    /// The zone calls this beside the spawner's `LaunchCops`.
    void OnPlayerTriggeredCops();

protected:
    void OnStart() override { SpawnCops(); }
    void OnFrame() override;

private:
    float _distance = 20;  ///< m from the spawner at which the player has got away
    Handle<CopsSpawner> _copsSpawner;
    Handle<Collider> _trigger;  ///< the zone

    bool _copsSpawned = false;
    Handle<Transform> _target;
};

}  // namespace Vrumble
