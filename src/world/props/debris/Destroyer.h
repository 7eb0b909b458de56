#pragma once

#include "core/Vrumble.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// Ends its object some time after the start.
class Destroyer final : public Component {
    DECLARE_TYPE(Destroyer)
protected:
    void OnStart() override { DestroyAfter(&Owner(), time); }

private:
    float time = 0;  ///< seconds
};

}  // namespace Vrumble
