#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

class VehicleController;

/// Sends police after the player, one car at a time, from where he doesn't look.
class EnemySpawner final : public DisposableBehaviour {
    DECLARE_TYPE(EnemySpawner)
public:
    /// Chases that car from now on. The first police come after a while; a revived player gets the same respite.
    void Init(VehicleController& target);
    /// Those that are on the road stay.
    void StopSpawning();
    /// Takes all police off the road.
    void RemoveAll();

    /// Where everybody belongs who is sent after the player.
    static Transform& EnemySpawnArea();
    /// The player's body; null when it is gone.
    static Transform* GetTarget();
    static void SetTarget(Transform* value);
    /// That of the player's car, in m/s.
    static float GetDefaultMaxSpeed();
    /// Game time before which no police come.
    static double NextAvailableSpawnTime();
    static void SetNextAvailableSpawnTime(double value);
};

}  // namespace Vrumble
