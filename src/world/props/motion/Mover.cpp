/*
 * Moves an object frame by frame between StartMove and StopMove. OnCreate settles the direction
 * first, and the subscription ends itself when CanMove says that the range is used up. A restart
 * begins the range anew but keeps the speed reached so far.
 */
#include "world/props/motion/Mover.h"

#include <algorithm>
#include <cmath>

#include "core/physics/PhysicsExtensions.h"
#include "engine/events/Streams.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble::Common {

DEFINE_TYPE(Mover, BASES(Component) FIELDS(moveDirection, useDifficultDirection, difficultDirection, directionMode,
                                           speed, velocity, useRange, range, randomizePosition, randomRate)
                       CALLS(StartMove, StopMove))

void Mover::OnCreate() {
    _direction = useDifficultDirection ? difficultDirection : ToVector3(moveDirection);
    // Moving straight up, (0, 1, 0), leaves (1, 0, 1), so it trembles sideways and not along its
    // way.
    if (randomizePosition > 0) _randomFactorMoving = Vector3(1, 1, 1) - PhysicsExtensions::Abs(_direction.Normalized());
}

void Mover::StartMove() {
    StopMove();
    _passedRange = 0;
    sinceRandom = randomRate;  // the first frame trembles at once
    moving = Own(Streams::EveryFrame().Subscribe([this](Unit) {
        if (CanMove(_passedRange)) {
            Move(Time::Delta());
        } else {
            StopMove();
        }
    }));
}

void Mover::Move(float seconds) {
    sinceRandom += seconds;
    if (randomizePosition > 0 && sinceRandom > randomRate) {
        _randomMoving = PhysicsExtensions::RandomDeviation({}, _randomFactorMoving) * (randomizePosition * seconds);
        sinceRandom = 0;
    }
    Transform& place = GetTransform();
    const Vector3 along = directionMode == DirectionMode::Local ? place.DirectionToWorld(_direction) : _direction;
    const Vector3 way = along * (speed * seconds) + _randomMoving;
    // Trembling bends the way but adds no speed: at 1 m/s, a frame of 0.02 seconds covers 0.02 m
    // at most. A negative speed also counts as range passed.
    const float length = std::min(way.Length(), std::abs(speed) * seconds);
    place.SetPosition(place.Position() + way.Normalized() * length);
    _passedRange += length;
    speed += velocity * seconds;
}

}  // namespace Vrumble::Common
