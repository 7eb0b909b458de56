#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioClip;
class AudioSource;
}  // namespace Engine

namespace Vrumble {

/// A car's metal is heard when it meets something, the louder the harder. Of two cars only one is heard. It sits beside
/// the body.
class CollisionSound final : public Component, public ICollisionReceiver {
    DECLARE_TYPE(CollisionSound)
public:
    void OnCollisionEnter(const Collision& collision) override;

private:
    Handle<AudioSource> source;
    std::vector<Handle<AudioClip>> clips;  ///< in turn
    float softest = 4;                     ///< m/s that the car loses in a hit; below it there is silence
    float hardest = 14;                    ///< m/s from which on it gets no louder
    float rest = 0.25f;                    ///< seconds between two, or a car that scrapes along a wall rattles

    std::size_t next = 0;
    double quietUntil = 0;  ///< game time
};

}  // namespace Vrumble
