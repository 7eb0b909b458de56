#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// Is hidden at first, and stands in the way after some seconds of a running game.
class RoadBlock final : public Component {
    DECLARE_TYPE(RoadBlock)

public:
    void Activate();

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    Handle<SceneObject> objects;
    float time = 3;  ///< seconds
};

}  // namespace Vrumble::Legacy
