#pragma once

#include "core/Vrumble.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Wrecks every car that enters its trigger, but the player's.
class CopCrasher final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(CopCrasher)
private:
    void OnTriggerEnter(Collider& other) override;
};

}  // namespace Vrumble
