#pragma once

#include <functional>
#include <optional>

#include <array>
#include "carlogic/ai/ISensor.h"
#include "carlogic/ai/RayConfig.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

/// Looks for a free lane: straight ahead, and half to the left and right. It begins on the side of the destination.
class ThreeRaySensor final : public ISensor {
public:
    ThreeRaySensor(Transform& host, const RayConfig& rayConfig) : host(&host), rayConfig(rayConfig) {}

    Transform* Host() const override { return host; }
    /// The width of a lane in m. It is as wide as the car with some room.
    float Width() const { return 2 * halfWidth; }
    void SetWidth(float value) { halfWidth = value / 2; }
    /// Position of the sensor in the car's own space.
    void SetLocalOriginOffset(Vector3 value) { localOriginOffset = value; }
    /// What it doesn't take for an obstacle, such as the car that is chased.
    void SetIgnore(std::function<bool(const Transform&)> value) { ignore = std::move(value); }

    /// The far end of the first free lane, or the destination itself when all are blocked.
    Vector3 GetNextPointTo(Vector3 destination) const override;
    /// Whether nothing is in the way to a place, that far at least.
    bool IsFree(Vector3 destination, float distance) const;

    struct Ray {
        Vector3 origin;
        Vector3 direction;  ///< of length 1, level

        Ray MovedToRight(float distance) const {
            return {origin + Vector3(direction.z, 0, -direction.x) * distance, direction};
        }
    };

    /// The angle in degrees from where the car points; below 0 is on its left.
    float GetAngleTo(Vector3 direction) const;
    /// The rays in the order in which it tries them for a destination at that angle.
    std::array<Ray, 3> GetCastRays(float targetAngle) const;

private:
    Vector3 Origin() const;
    /// -1 for the one that looks to the left, 0, or 1.
    Ray CreateCastRay(int side) const;
    bool HasWay(const Ray& ray, float range) const;
    /// The far end of the lane along the ray. It moves to one side when only the other is blocked.
    std::optional<Vector3> FindLane(const Ray& ray, float range) const;

    Handle<Transform> host;
    RayConfig rayConfig;
    float halfWidth = 2;  ///< m
    Vector3 localOriginOffset;
    std::function<bool(const Transform&)> ignore;
};

}  // namespace Vrumble
