#pragma once

#include <string>
#include <vector>

#include "engine/graphics/Mesh.h"
#include "engine/math/Random.h"
#include "world/props/debris/RestorePositionComponent.h"

namespace Vrumble {

/// A shape whose parts fly off, tumble, come to lie flat and shrink away. They are no bodies: a street full of them
/// costs the physics nothing. Who ran into it is slowed down as if it had been solid. Particles below its object burst
/// with it.
class FlyingParts final : public RestorePositionComponent {
    DECLARE_TYPE(FlyingParts)
public:
    void OnWrecked(Body* by) override;
    void OnDespawn() override;

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    struct Flight {
        Vector3 halfSize;  ///< of the part, in m
        Vector3 velocity;  ///< m/s
        Vector3 axis;      ///< it tumbles about, in the world
        float tumble = 0;  ///< degrees a second
        float floor = 0;   ///< the height that it falls to, as far as it knows
        bool knowsFloor = false;
        bool isLying = false;  ///< it slides, and falls on its flat side
        bool isAtRest = false;
    };

    void SlowDown(Body& body) const;
    void Throw(const Transform& part, Flight& flight, Vector3 along);
    static void Fly(Transform& part, Flight& flight, float seconds);

    Handle<Mesh> shape;
    std::vector<std::string> standing;  ///< parts that stay where they are: stumps, plinths
    float mass = 20;                    ///< kg
    float push = 1;                     ///< how much of the speed of who wrecked it the parts take along
    float lift = 4;                     ///< m/s upwards, at most
    float shrinkAt = 3.4f;              ///< seconds after which it begins to shrink
    float shrinkTime = 0.5f;            ///< seconds until it is gone

    std::vector<Flight> flights;  ///< of the first parts; the standing ones come after them
    Random random{Id()};          ///< its own, so that a picture never changes the game
    float age = 0;                ///< seconds
    bool isFlying = false;
};

}  // namespace Vrumble
