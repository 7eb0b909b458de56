/*
 * Builds, blends and takes apart rotations held as unit quaternions. Directions too short to mean
 * anything lead to Identity() instead of a division by zero. The blends rest on two facts: q and
 * -q are the same rotation, so Nearest() picks the sign first, and WeightedSum() brings its result
 * back to length 1, so its weights need not add up to 1.
 */
#include "engine/math/Quaternion.h"

#include <algorithm>
#include <numbers>

namespace Engine {
namespace {

constexpr float DegreesPerRadian = float(180 / std::numbers::pi);
constexpr float RadiansPerDegree = float(std::numbers::pi / 180);

constexpr float Dot(Quaternion a, Quaternion b) {
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}

Quaternion WeightedSum(Quaternion a, float partOfA, Quaternion b, float partOfB) {
    return Quaternion(a.x * partOfA + b.x * partOfB, a.y * partOfA + b.y * partOfB, a.z * partOfA + b.z * partOfB,
                      a.w * partOfA + b.w * partOfB)
        .Normalized();
}

/// The same rotation as `q`, written so that a blend from `reference` takes the short way.
Quaternion Nearest(Quaternion q, Quaternion reference) {
    return Dot(q, reference) < 0 ? Quaternion(-q.x, -q.y, -q.z, -q.w) : q;
}

Quaternion SlerpFreely(Quaternion a, Quaternion b, float t) {
    b = Nearest(b, a);
    const float cosine = Dot(a, b);
    // Close together, both sines below would be nearly 0, and a cosine rounded to above 1 would
    // have no arc cosine. A straight blend is as good there.
    if (cosine > 0.9995f) return WeightedSum(a, 1 - t, b, t);
    const float angle = std::acos(cosine);
    // The usual division by the sine of the angle is left to the normalising in WeightedSum().
    return WeightedSum(a, std::sin((1 - t) * angle), b, std::sin(t * angle));
}

/// The rotation that takes the axes to these three perpendicular directions of length 1.
Quaternion FromAxes(Vector3 right, Vector3 up, Vector3 forward) {
    // Whichever component is largest is found first: dividing by a small one would lose digits.
    const float w = 1 + right.x + up.y + forward.z, x = 1 + right.x - up.y - forward.z;
    // Each of the four is four times the square of its component. They add up to 4, so the largest
    // is at least 1.
    const float y = 1 - right.x + up.y - forward.z, z = 1 - right.x - up.y + forward.z;
    const float largest = std::max({w, x, y, z});
    Quaternion q;
    // Each branch fills in the quaternion multiplied by four times its largest component;
    // normalising takes that factor out. Without any turn, w is 4 and the rest 0, which ends as
    // (0, 0, 0, 1).
    if (largest == w)
        q = {up.z - forward.y, forward.x - right.z, right.y - up.x, w};
    else if (largest == x)
        q = {x, right.y + up.x, forward.x + right.z, up.z - forward.y};
    else if (largest == y)
        q = {right.y + up.x, y, up.z + forward.y, forward.x - right.z};
    else
        q = {forward.x + right.z, up.z + forward.y, z, right.y - up.x};
    return q.Normalized();
}

/// In degrees from 0 to below 360. What rounding leaves just under 0 is 0, not a full turn.
float PositiveAngle(float radians) {
    const float degrees = radians * DegreesPerRadian;
    if (degrees >= 0) return degrees;
    return degrees > -1e-4f ? 0 : degrees + 360;
}

}  // namespace

DEFINE_TYPE(Quaternion, FIELDS(x, y, z, w))

[[gnu::flatten]] Quaternion Quaternion::Euler(Vector3 degrees) {
    return AngleAxis(degrees.y, Vector3::Up()) * AngleAxis(degrees.x, Vector3::Right()) *
           AngleAxis(degrees.z, Vector3::Forward());
}

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    if (degrees == 0) return Identity();
    axis = axis.Normalized();
    if (axis == Vector3::Zero()) return Identity();
    // A quaternion holds half the angle: 90° about up gives y and w of about 0.707.
    const float half = degrees * RadiansPerDegree / 2;
    const float sine = std::sin(half);
    return {axis.x * sine, axis.y * sine, axis.z * sine, std::cos(half)};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    forward = forward.Normalized();
    if (forward == Vector3::Zero()) return Identity();
    const Vector3 right = Cross(up.Normalized(), forward).Normalized();
    // `up` is zero or lies along `forward`, so it can't tell where right is.
    if (right == Vector3::Zero()) return FromTo(Vector3::Forward(), forward);
    return FromAxes(right, Cross(forward, right), forward);
}

Quaternion Quaternion::FromTo(Vector3 from, Vector3 to) {
    from = from.Normalized();
    to = to.Normalized();
    if (from == Vector3::Zero() || to == Vector3::Zero()) return Identity();
    // For opposite directions the formula below would have nothing but zeros to normalise. Any
    // perpendicular axis serves; up stands in when `from` itself lies along right.
    if (from == -to) {
        const Vector3 side = Cross(Vector3::Right(), from).Normalized();
        return AngleAxis(180, side == Vector3::Zero() ? Vector3::Up() : side);
    }
    const Vector3 axis = Cross(from, to);
    // The cross product is as long as the sine of the angle, and sine / (1 + cosine) is the
    // tangent of half of it. At 90° both parts are 1, which is a half angle of 45°.
    return Quaternion(axis.x, axis.y, axis.z, 1 + Engine::Dot(from, to)).Normalized();
}

Vector3 Quaternion::EulerAngles() const {
    const Quaternion q = Normalized();
    const Vector3 right = q * Vector3::Right(), up = q * Vector3::Up(), forward = q * Vector3::Forward();
    const float level = std::hypot(forward.x, forward.z);
    // Lies between -90° and 90°, so other angles may come back than went in: a pitch of 120°
    // returns as pitch 60°, yaw 180° and roll 180°.
    const float pitch = std::atan2(-forward.y, level);
    // Looking straight up or down, yaw and roll turn about the same line: all of it counts as yaw.
    if (level < 1e-4f) return {PositiveAngle(pitch), PositiveAngle(std::atan2(-right.z, right.x)), 0};
    return {PositiveAngle(pitch), PositiveAngle(std::atan2(forward.x, forward.z)),
            PositiveAngle(std::atan2(right.y, up.y))};
}

Quaternion Quaternion::Normalized() const {
    const float length = std::sqrt(Dot(*this, *this));
    return length > 1e-15f ? Quaternion(x / length, y / length, z / length, w / length) : Identity();
}

float Angle(Quaternion a, Quaternion b) {
    // Inverse() only flips signs, so the lengths of both quaternions remain in `turn`. The arc
    // tangent takes a ratio, in which they cancel.
    const Quaternion turn = a.Inverse() * b;
    // Unlike the arc cosine of w, exact for small angles too.
    return 2 * std::atan2(Vector3(turn.x, turn.y, turn.z).Length(), std::abs(turn.w)) * DegreesPerRadian;
}

Quaternion RotateTowards(Quaternion from, Quaternion to, float degrees) {
    const float angle = Angle(from, to);
    // 30° of a 90° angle is a blend of 1/3. Negative degrees give a negative share, which turns
    // away from `to`; the test for 0 keeps them from dividing by it.
    return angle <= degrees || angle == 0 ? to : SlerpFreely(from, to, degrees / angle);
}

Quaternion Slerp(Quaternion a, Quaternion b, float t) {
    return SlerpFreely(a, b, std::clamp(t, 0.f, 1.f));
}

Quaternion Lerp(Quaternion a, Quaternion b, float t) {
    t = std::clamp(t, 0.f, 1.f);
    // Takes the same path as Slerp() without its sines, but moves faster in the middle than at the
    // ends.
    return WeightedSum(a, 1 - t, Nearest(b, a), t);
}

}  // namespace Engine
