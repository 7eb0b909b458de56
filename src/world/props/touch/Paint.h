#pragma once

#include "core/Vrumble.h"
#include "engine/audio/AudioSource.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Spilt paint: the wheels of who drives through it draw bands of its colour for a while.
class Paint final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(Paint)
protected:
    void OnCreate() override;

private:
    void OnTriggerEnter(Collider& other) override;

    Color color;
    Handle<Particles> effects;
    Handle<Renderer> systemRenderer;  ///< that of the effects
    Handle<AudioSource> sound;
    Handle<Renderer> renderer;
};

}  // namespace Vrumble
