/*
 * Flies a rocket along a scripted arc to a random spot and explodes there. Launch fixes both
 * ground points and subscribes to the frames, which call Fly until the flying time is over and
 * then Land. One curve shapes the way over the ground, the other the height. Land drops the
 * subscription and hides the object.
 */
#include "combat/hazards/Rocket.h"

#include <limits>

#include "engine/events/Streams.h"
#include "engine/math/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(Rocket, BASES(Component) FIELDS(flyingMaxRadius, flyingMinRadius, maxHeight, flyingTime, flightTrajectory,
                                            flightPathTrajectory, explosion, targetPointMark, flyingEffect, layerMask)
                        CALLS(Launch))

void Rocket::Launch() {
    start = ProbeGround(GetTransform().Position());
    // x and z are drawn separately, and the spot is then probed for its own ground height.
    end = ProbeGround(start + Vector3{DrawOffset(), 0, DrawOffset()});
    lastPoint = start;
    launchHeight = GetTransform().Position().y;
    elapsed = 0;
    if (targetPointMark) {
        targetPointMark->SetPosition(end);
        targetPointMark->Owner().SetActive(true);
    }
    if (flyingEffect) flyingEffect->SetActive(true);
    // A launch in mid-flight starts over instead of running two flights at once.
    update.Clear();
    update.Add(Streams::EveryFrame().Subscribe([this](Unit) {
        // With the clock stopped, two points in a row would be the same and leave no direction to
        // turn to.
        if (Time::Delta() == 0) return;
        elapsed < flyingTime ? Fly() : Land();
    }));
}

Vector3 Rocket::ProbeGround(Vector3 position) const {
    constexpr float Reach = 1000;  // m
    const Vector3 above = position + Vector3::Up() * maxHeight;
    const auto hit = Physics::CastRay(above, -Vector3::Up(), Reach, layerMask, Triggers::Ignored);
    return hit ? hit->point : Vector3();
}

float Rocket::DrawOffset() const {
    const float share = Random::Shared().Real(-1, 1);
    // With 3 and 10, a share of -0.5 gives -3 - 5 = -8 m; the result lies 3 to 13 m to either
    // side, never nearer.
    return (share < 0 ? -flyingMinRadius : flyingMinRadius) + share * flyingMaxRadius;
}

void Rocket::Fly() {
    constexpr float TurnSpeed = 100;  // degrees a second
    const float share = elapsed / flyingTime;
    Vector3 point = start + (end - start) * flightPathTrajectory.Evaluate(share);
    // Replaces the height between the two ground points and counts from world zero.
    point.y = maxHeight * flightTrajectory.Evaluate(share);
    const Vector3 direction = point - lastPoint;
    lastPoint = point;
    // Advanced before the return below, or a rocket that waits for the arc would never get on.
    elapsed += Time::Delta();
    // The trajectory begins on the ground; one that stands higher waits until it is passed.
    if (point.y < launchHeight && elapsed < flyingTime / 2) return;

    Transform& place = GetTransform();
    // The rocket's nose is its up axis, not its forward one.
    const Quaternion along = Quaternion::FromTo(Vector3::Up(), direction);
    place.SetPositionAndRotation(point, RotateTowards(place.Rotation(), along, TurnSpeed * Time::Delta()));
}

void Rocket::Land() {
    update.Clear();
    explosion.Boom(GetTransform().Position());
    if (targetPointMark) targetPointMark->Owner().SetActive(false);
    if (flyingEffect) flyingEffect->SetActive(false);
    Owner().SetActive(false);
}

}  // namespace Vrumble
