#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// Hovers high over the player's car for a while and drops balls. It works once.
class BallSpawner final : public Component {
    DECLARE_TYPE(BallSpawner)

public:
    void Activate();
    void Spawn();

protected:
    void OnFrame() override;

private:
    /// False when there is no player to hover over.
    bool Follow();

    Handle<SceneObject> ballTemplate;  ///< has a Body
    float maxTime = 5;                 ///< seconds for which it drops them
    float ballLifetime = 8;            ///< seconds
    float delay = 0.5f;                ///< seconds between two

    float time = 0;  ///< seconds that are left
    bool following = false;
    bool done = false;
};

}  // namespace Vrumble::Legacy
