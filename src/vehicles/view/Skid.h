#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/math/Random.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioSource;
class Particles;
class Trail;
}  // namespace Engine

namespace Vrumble {

/// What one sliding wheel does to the road: a mark, dust and a squeal.
class Skid final : public Component {
    DECLARE_TYPE(Skid)
public:
    /// Called in every frame.
    void SetEmit(bool isDrifting);
    /// The wheel needs it no more: it goes, and its mark fades in its own time.
    void Release();

protected:
    void OnCreate() override;

private:
    void Squeal(bool isLoud);

    Handle<Trail> trail;
    Handle<Particles> smoke;
    Handle<AudioSource> squeal;  ///< a loop, which begins anywhere

    float loudness = 0;    ///< of the squeal at its height
    double squealEnd = 0;  ///< game time
    bool isSquealing = false;
    Disposable glide;     ///< of its volume
    Random random{Id()};  ///< its own, so that a sound never changes the game
};

}  // namespace Vrumble
