#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

class Car_old;

/// Sends chasers after the player while the game runs, from places that the player doesn't see.
class ChaserSpawner final : public Component {
    DECLARE_TYPE(ChaserSpawner)

protected:
    void OnFrame() override;

private:
    /// False when it has found no room.
    bool TrySpawn(Car_old& player);

    std::vector<Handle<SceneObject>> chasers;  ///< templates with an `AI`
    float interval = 4;                        ///< seconds
    int maxCount = 8;
    float distance = 45;       ///< m from the player at which they appear
    float lostDistance = 110;  ///< m at which they give up, and make room

    float waited = 0;  ///< seconds
};

}  // namespace Vrumble::Legacy
