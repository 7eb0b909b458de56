#pragma once

#include <queue>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class VehicleController;

/// Wrecks police that the player has shaken off, which makes room for new ones.
class EnemyOverscreenPunisher {
public:
    /// `maxOverscreenTime`: seconds for which the police may be out of the player's sight.
    explicit EnemyOverscreenPunisher(float maxOverscreenTime) : maxOverscreenTime(maxOverscreenTime) {}

    void AddEnemy(VehicleController& enemy);
    /// Looks after one of them, each time the next.
    void CheckNext();

private:
    struct EnemyOverscreenData {
        Handle<VehicleController> enemy;
        double lastSeenTime;  ///< game time
    };

    float maxOverscreenTime;
    std::queue<EnemyOverscreenData> enemies;
};

}  // namespace Vrumble
