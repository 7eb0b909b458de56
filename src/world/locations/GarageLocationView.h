#pragma once

#include "core/Vrumble.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

/// A place in the garage with a light of its own.
class GarageLocationView final : public Component {
    DECLARE_TYPE(GarageLocationView)
public:
    void SetLight(bool enable) {
        if (lightObj) lightObj->SetActive(enable);
    }

private:
    Handle<SceneObject> lightObj;
};

}  // namespace Vrumble
