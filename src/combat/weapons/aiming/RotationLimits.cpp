/*
 * Keeps a rotation within pitch and yaw limits, given either as Euler angles or as a quaternion.
 */
#include "combat/weapons/aiming/RotationLimits.h"

#include <cmath>
#include <numbers>

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(Limit, FIELDS(max, min))
DEFINE_TYPE(RotationLimits, FIELDS(angleLimitX, angleLimitY))

Vector3 RotationLimits::ClampAngles(Vector3 euler) const {
    // 350 degrees becomes -10, which limits of -20 and 20 let through; unsigned, it would be cut
    // to 20.
    const auto signedAngle = [](float degrees) { return degrees > 180 ? degrees - 360 : degrees; };
    return {angleLimitX.Clamp(signedAngle(euler.x)), angleLimitY.Clamp(signedAngle(euler.y)), 0};
}

Quaternion RotationLimits::ClampRotation(Quaternion q) const {
    // `x / w` is the tangent of half the angle, hence 360 and not 180: 0.577 gives 60 degrees,
    // which a limit of 45 turns into 0.414.
    constexpr float DegreesOfHalfRadian = 360 / std::numbers::pi_v<float>;
    const auto clamp = [](const Limit& limit, float tangent) {
        return std::tan(limit.Clamp(std::atan(tangent) * DegreesOfHalfRadian) / DegreesOfHalfRadian);
    };
    return {clamp(angleLimitX, q.x / q.w), clamp(angleLimitY, q.y / q.w), q.z / q.w, 1};
}

}  // namespace Vrumble::WeaponSystem
