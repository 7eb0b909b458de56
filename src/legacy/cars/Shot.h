#pragma once

#include "core/Vrumble.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// Flies straight ahead until it meets something. Its tag says whom that wrecks.
class Shot final : public Component, public ICollisionReceiver {
    DECLARE_TYPE(Shot)

protected:
    void OnCreate() override;

private:
    void OnCollisionEnter(const Collision&) override;

    float speed = 40;    ///< m/s
    float lifetime = 3;  ///< seconds
    Handle<SceneObject> hitEffect;
};

}  // namespace Vrumble::Legacy
