#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

class VehicleController;

/// Calls lightning down on the cars that the player sees, again and again for a while.
class Mjolnir final : public Component {
    DECLARE_TYPE(Mjolnir)
public:
    void Activate();
    /// All of them that are still in the game.
    void ThunderAndLightning(const std::vector<VehicleController*>& vehicles);
    void ThunderAndLightning(Vector3 position);

private:
    void StrikeFirstSeen();

    std::vector<CarGroup> targetGroups{CarGroup::Cop, CarGroup::Neutral};  ///< the first with a car in sight is struck
    float thunderDuration = 6;                                             ///< seconds
    float thunderInterval = 0.3f;                                          ///< seconds
    Handle<SceneObject> thunder;
    Handle<AudioSource> source;
};

}  // namespace Vrumble
