#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// Where one of several cars is parked.
class ParkingSpot final : public Component {
    DECLARE_TYPE(ParkingSpot)
protected:
    void OnStart() override;

private:
    bool randomize = false;  ///< half of them stand the other way round
    std::vector<Handle<SceneObject>> templates;
};

}  // namespace Vrumble
