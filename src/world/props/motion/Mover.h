#pragma once

#include "core/scene/Direction.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Component.h"

namespace Vrumble::Common {

/// Moves its object along a line once it is told to, trembling if that is wanted.
class Mover final : public Component {
    DECLARE_TYPE(Mover)
public:
    void StartMove();
    void StopMove() { moving.Dispose(); }
    /// Whether it goes on after that way, in m.
    bool CanMove(float passedRange) const { return !useRange || passedRange < range; }

protected:
    void OnCreate() override;
    void OnDisable() override { StopMove(); }

private:
    void Move(float seconds);

    Direction moveDirection = Direction::Up;
    bool useDifficultDirection = false;  ///< the next one in place of it
    Vector3 difficultDirection;
    DirectionMode directionMode = DirectionMode::Local;
    float speed = 1;     ///< m/s
    float velocity = 0;  ///< m/s²: what the speed grows by
    bool useRange = false;
    float range = 10;             ///< m after which it stops
    float randomizePosition = 0;  ///< m/s to each side, across the movement
    float randomRate = 1;         ///< seconds after which it trembles to another side

    Vector3 _direction;
    float _passedRange = 0;       ///< m
    Vector3 _randomFactorMoving;  ///< how much it trembles along each axis
    Vector3 _randomMoving;        ///< m a frame
    float sinceRandom = 0;        ///< seconds
    Disposable moving;
};

}  // namespace Vrumble::Common
