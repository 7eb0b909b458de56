#pragma once

#include "core/Vrumble.h"
#include "engine/audio/AudioClip.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

/// Something that turns in the air until the player's car takes it.
class PickUp final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(PickUp)
public:
    void Pick();

protected:
    void OnStart() override;
    void OnFrame() override;

private:
    void OnTriggerEnter(Collider& other) override;

    float pickUpVolume = 0;
    Handle<AudioClip> pickUpSound;
    Handle<Transform> model;

    Vector3 modelPos;  ///< its local place at the start
    double startTime = 0;
    bool isPicked = false;
};

}  // namespace Vrumble
