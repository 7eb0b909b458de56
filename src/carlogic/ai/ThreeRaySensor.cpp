/*
 * Casts rays from a point on the car to find a lane that is wide enough for it. GetNextPointTo
 * sorts three directions by the angle to the destination and takes the first that FindLane
 * accepts, while IsFree tests the straight way to a place. Both rely on HasWay, which judges a
 * single ray. The host must still exist when they are called, as the rays start from its
 * transform.
 */
#include "carlogic/ai/ThreeRaySensor.h"

#include <algorithm>
#include <array>

#include "core/physics/PhysicsExtensions.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

namespace Vrumble {
namespace {

constexpr float AngleThreshold = 30;  ///< degrees; what is further aside is looked for there first
constexpr int MaxPassed = 3;          ///< ignored things that a ray looks through
constexpr float Skin = 0.02f;         ///< m; a ray that starts inside of something doesn't hit it

}  // namespace

Vector3 ThreeRaySensor::GetNextPointTo(Vector3 destination) const {
    for (const Ray& ray : GetCastRays(GetAngleTo(destination - host->Position())))
        if (const auto end = FindLane(ray, rayConfig.range)) return *end;
    return destination;
}

std::array<ThreeRaySensor::Ray, 3> ThreeRaySensor::GetCastRays(float targetAngle) const {
    // An angle of 0 counts as right, so the side is never 0 and the three rays differ.
    const int side = targetAngle < 0 ? -1 : 1;
    const Ray ahead = CreateCastRay(0), towards = CreateCastRay(side), away = CreateCastRay(-side);
    // A destination 40 degrees to the right gives right, ahead, left; one at 20 degrees gives
    // ahead, right, left.
    if (std::abs(targetAngle) > AngleThreshold) return {towards, ahead, away};
    return {ahead, towards, away};
}

bool ThreeRaySensor::IsFree(Vector3 destination, float distance) const {
    const Vector3 origin = Origin();
    const Vector3 way = PhysicsExtensions::SetY(destination - origin, 0);
    const Ray ray{origin, way.Normalized()};
    // What stands behind the destination doesn't block the way to it.
    const float range = std::min(way.Length(), distance);
    return HasWay(ray, range) && HasWay(ray.MovedToRight(halfWidth), range) &&
           HasWay(ray.MovedToRight(-halfWidth), range);
}

float ThreeRaySensor::GetAngleTo(Vector3 direction) const {
    // The sign is turned so that right is above 0, which GetCastRays needs to choose the side.
    return -PhysicsExtensions::AngleTo(Vector3(), host->Forward(), direction);
}

Vector3 ThreeRaySensor::Origin() const {
    return host->Position() + host->Rotation() * localOriginOffset;
}

ThreeRaySensor::Ray ThreeRaySensor::CreateCastRay(int side) const {
    const Quaternion rotation = host->Rotation();
    // In the car's space a side ray points 45 degrees outward, as x and z are of equal size.
    const Vector3 direction = rotation * Vector3(float(side), 0, 1);
    // Side rays start at the edge of the car. Their direction is levelled, so a car that pitches
    // doesn't look into the ground.
    return {Origin() + rotation * Vector3::Right() * (float(side) * halfWidth),
            PhysicsExtensions::SetY(direction, 0).Normalized()};
}

bool ThreeRaySensor::HasWay(const Ray& ray, float range) const {
    Vector3 start = ray.origin;
    float rest = range;
    for (int passed = 0; passed <= MaxPassed; ++passed) {
        const auto hit = Physics::CastRay(start, ray.direction, rest, rayConfig.layerMask, Triggers::Ignored);
        if (!hit) return true;
        // Without an ignore function the first hit blocks the way. A collider that belongs to a
        // body is judged by the body's transform.
        if (!ignore || !ignore(hit->body ? hit->body->GetTransform() : hit->collider->GetTransform())) return false;
        // The next cast begins just inside the ignored thing, so it doesn't hit the same surface
        // again. With 12 m to look and a hit at 5 m, 6.98 m are left.
        start = hit->point + ray.direction * Skin;
        rest -= hit->distance + Skin;
        if (rest <= 0) return true;
    }
    // After four ignored hits the ray is followed no further and counts as free.
    return true;
}

std::optional<Vector3> ThreeRaySensor::FindLane(const Ray& ray, float range) const {
    if (!HasWay(ray, range)) return std::nullopt;
    const Vector3 end = ray.origin + ray.direction * range;
    const bool isRightFree = HasWay(ray.MovedToRight(halfWidth), range);
    const bool isLeftFree = HasWay(ray.MovedToRight(-halfWidth), range);
    if (isRightFree && isLeftFree) return end;
    if (!isRightFree && !isLeftFree) return std::nullopt;
    const float freeSide = isRightFree ? halfWidth : -halfWidth;
    // The lane moves aside by half its width, so its new outer edge needs a ray too. With a half
    // width of 2 m and only the right free, the rays at 0, 2 and 4 m must pass, and the end moves
    // 2 m to the right.
    if (!HasWay(ray.MovedToRight(2 * freeSide), range)) return std::nullopt;
    return Ray{end, ray.direction}.MovedToRight(freeSide).origin;
}

}  // namespace Vrumble
