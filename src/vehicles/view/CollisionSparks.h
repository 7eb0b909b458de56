#pragma once

#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

#include "core/Vrumble.h"

namespace Engine {
class Particles;
}

namespace Vrumble {

/// Sparks fly where a car's metal meets something, the more the harder. It sits beside the body.
class CollisionSparks final : public Component, public ICollisionReceiver {
    DECLARE_TYPE(CollisionSparks)
public:
    void OnCollisionEnter(const Collision& collision) override;

private:
    Handle<Particles> sparksTemplate;
    float softest = 1.5f;      ///< m/s that the car loses in a hit; below it there are none
    float sparksPerSpeed = 4;  ///< for each m/s that it loses
    int most = 26;             ///< at a hit

    Handle<Particles> sparks;  ///< made at the first hit
};

}  // namespace Vrumble
