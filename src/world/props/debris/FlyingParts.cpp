/*
 * Moves the parts of a wrecked shape by hand, without bodies. OnCreate makes an object for each
 * mesh part, OnWrecked throws the loose ones, OnFrame flies and later shrinks them, and OnDespawn
 * makes them ready for the next use. The vectors flights and transforms share their indices, and
 * the standing parts come behind the last flight.
 */
#include "world/props/debris/FlyingParts.h"

#include <algorithm>
#include <cmath>

#include "core/names/Literals.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/graphics/Shape.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(FlyingParts,
            BASES(RestorePositionComponent) FIELDS(shape, standing, mass, push, lift, shrinkAt, shrinkTime))

namespace {

constexpr float DebrisGravity = 16;  // m/s²: toys fall a little faster
constexpr float Bounciness = 0.35f;  // of the speed that it falls with
constexpr float SlideFriction = 11;  // m/s² that the ground takes
constexpr float FallOver = 420;      // degrees a second, onto the flat side
constexpr float HitHeight = 1.2f;    // m: what is above the bonnet hardly flies along, it comes down
constexpr float SlowestPush = 3;     // m/s
// At 10 m/s the burst leans 0.4 sideways for 1 upwards, about 22 degrees.
constexpr float LeanAngle = 0.04f;   // of what bursts, with each m/s of who ran into it

/// How far a tumbling box reaches down from its middle.
float ReachDown(Vector3 halfSize, Quaternion rotation) {
    // Adds up how much of each half side points up or down. A cube with half sides of 1, turned 45
    // degrees about its forward axis, reaches 0.71 + 0.71 + 0 = 1.41.
    return std::abs((rotation * Vector3::Right()).y) * halfSize.x +
           std::abs((rotation * Vector3::Up()).y) * halfSize.y +
           std::abs((rotation * Vector3::Forward()).y) * halfSize.z;
}

/// The nearest rotation in which a box lies on a side that it can lie on.
Quaternion LyingFlat(Vector3 halfSize, Quaternion rotation) {
    // The 0.01 keeps the division below from being one by zero for a part without extent.
    const float longest = std::max({halfSize.x, halfSize.y, halfSize.z, 0.01f});
    const std::pair<Vector3, float> axes[] = {{rotation * Vector3::Right(), halfSize.x},
                                              {rotation * Vector3::Up(), halfSize.y},
                                              {rotation * Vector3::Forward(), halfSize.z}};
    // Rates how upright an axis is, less a penalty for its length. A plank with half sides 1, 0.5
    // and 0.1 that stands on end gets 1 - 3 = -2, 0 - 1.5 = -1.5 and 0 - 0.3 = -0.3, so it falls
    // onto its broad side. For a cube the penalties are equal, and the most upright axis wins.
    const auto ease = [&](const auto& axis) { return std::abs(axis.first.y) - 3 * axis.second / longest; };
    const Vector3 upright = std::ranges::max(axes, {}, ease).first;
    // An axis that points down is turned to straight down, so the box never has to turn by more
    // than 90 degrees.
    return Quaternion::FromTo(upright, upright.y < 0 ? -Vector3::Up() : Vector3::Up()) * rotation;
}

/// A part may fly from the pavement onto the road.
float FindFloor(Vector3 below, float usual) {
    // The ray starts 1 m above the point and ends 3 m below it, so it also finds ground that the
    // point has already sunk into.
    const auto ground = Physics::CastRay(below + Vector3::Up(), -Vector3::Up(), 4,
                                         Layers({Literals::LAYER::Ground, Literals::LAYER::Road}), Triggers::Ignored);
    return ground ? ground->point.y : usual;
}

}  // namespace

void FlyingParts::OnCreate() {
    const auto add = [this](const Mesh::Part& part) {
        SceneObject& object = *SceneObject::Create(part.name, &GetTransform());
        // The object stands in the middle of the part's bounds, which is where ReachDown measures
        // from.
        object.GetTransform().SetLocalPosition(part.bounds.center);
        Shape& look = *object.Add<Shape>();
        look.SetMesh(shape);
        look.SetPart(part.name);
        transforms.push_back(&object.GetTransform());
    };
    const auto stands = [this](const Mesh::Part& part) { return std::ranges::count(standing, part.name) > 0; };
    const std::vector<Mesh::Part> parts = shape ? shape->Parts() : std::vector<Mesh::Part>();
    // Loose parts go first, so that flights[i] belongs to transforms[i]. Standing parts are added
    // in a second pass and get no flight.
    for (const Mesh::Part& part : parts) {
        if (stands(part)) continue;
        add(part);
        flights.emplace_back().halfSize = part.bounds.size * 0.5f;
    }
    for (const Mesh::Part& part : parts)
        if (stands(part)) add(part);
    // Comes last, because the base class notes the placements of the transforms that exist by
    // then.
    RestorePositionComponent::OnCreate();
}

void FlyingParts::OnWrecked(Body* by) {
    isFlying = true;
    age = 0;
    Vector3 along = by ? PhysicsExtensions::SetY(by->Velocity(), 0) : Vector3();
    // Too slow a hit gives no clear direction, so the parts then go at 3 m/s where the one who hit
    // faces, or where the debris itself faces if there was nobody.
    if (along.Length() < SlowestPush) along = (by ? by->GetTransform() : GetTransform()).Forward() * SlowestPush;
    for (std::size_t i = 0; i < flights.size(); ++i) Throw(*transforms[i], flights[i], along * push);
    for (Particles* particles : Owner().GetAllInChildren<Particles>()) {
        particles->GetTransform().SetRotation(Quaternion::FromTo(Vector3::Up(), Vector3::Up() + along * LeanAngle));
        particles->Play();
    }
    // The direction and speed of the parts were taken above, before this impulse brakes the body.
    if (by) SlowDown(*by);
}

void FlyingParts::SlowDown(Body& body) const {
    const Vector3 velocity = PhysicsExtensions::SetY(body.Velocity(), 0);
    const Vector3 middle = body.WorldCenterOfMass();
    // A push at the height of the car's middle turns it, and never tips it over.
    const Vector3 place = PhysicsExtensions::SetY(GetTransform().Position(), middle.y);
    // The impulse after which both masses would move on together. With 20 kg of debris, a car of
    // 1000 kg at 20 m/s gets 20 * 20 * 1000 / 1020 = 392 kg m/s against it and goes on at about
    // 19.6 m/s.
    body.AddForceAt(velocity * (-mass * body.Mass() / (mass + body.Mass())), place, ForceMode::Impulse);
}

// Sets up a new flight. The caller has already multiplied along by push.
void FlyingParts::Throw(const Transform& part, Flight& flight, Vector3 along) {
    const Vector3 fromMiddle = part.Position() - GetTransform().Position();
    // Ahead of the bonnet, where the player sees it, or over the roof.
    const float share = fromMiddle.y < HitHeight ? random.Real(0.95f, 1.4f) : random.Real(0.15f, 0.5f);
    const float up = random.Real(0.4f, 1) * lift;
    const Vector3 outwards = Vector3(fromMiddle.x, 0, fromMiddle.z) * random.Real(0.5f, 2.5f);
    flight.velocity = along * share + outwards + Vector3::Up() * up;
    // The axis lies level and across the way of flight, then is tilted at random so that the parts
    // don't tumble alike.
    flight.axis = (Cross(Vector3::Up(), along).Normalized() + random.InUnitBall() * 0.5f).Normalized();
    const float length = std::max({flight.halfSize.x, flight.halfSize.y, flight.halfSize.z}) * 2;
    // Long parts turn more slowly: one of 0.5 m at 250 to 600 degrees a second, one of 2 m at 100
    // to 240.
    flight.tumble = random.Real(250, 600) / (0.5f + length);
    flight.floor = GetTransform().Position().y;
    // The object may have been used before, so what the last flight left behind has to go.
    flight.knowsFloor = flight.isLying = flight.isAtRest = false;
}

// Takes one part a frame further. It flies and bounces until a bounce is too weak, then slides and
// tips onto a flat side, then rests and costs nothing more.
void FlyingParts::Fly(Transform& part, Flight& flight, float seconds) {
    if (flight.isAtRest) return;
    Vector3 position = part.Position() + flight.velocity * seconds;
    Quaternion rotation = part.Rotation();
    if (flight.isLying) {
        const Vector3 along(flight.velocity.x, 0, flight.velocity.z);
        const float speed = along.Length();
        flight.velocity = along.Normalized() * std::max(0.0f, speed - SlideFriction * seconds);
        const Quaternion flat = LyingFlat(flight.halfSize, rotation);
        // Compares the speed and rotation from before this step, so a part is marked at rest one
        // frame after it has stopped. The clamp to 0 above lets the speed become exactly zero.
        flight.isAtRest = speed == 0 && rotation == flat;
        rotation = RotateTowards(rotation, flat, FallOver * seconds);
        // The reach changes while the part tips over, so the height is worked out anew to keep it
        // on the floor.
        position.y = flight.floor + ReachDown(flight.halfSize, rotation);
    } else {
        flight.velocity.y -= DebrisGravity * seconds;
        rotation = Quaternion::AngleAxis(flight.tumble * seconds, flight.axis) * rotation;
        const float reach = ReachDown(flight.halfSize, rotation);
        // Casts the ray once a flight, when the part falls to within 0.2 m of the floor it
        // assumes. If the real floor is lower, the test below fails and the part falls on.
        if (flight.velocity.y < 0 && position.y - reach < flight.floor + 0.2f && !flight.knowsFloor) {
            flight.floor = FindFloor(position, flight.floor);
            flight.knowsFloor = true;
        }
        if (flight.velocity.y < 0 && position.y - reach < flight.floor) {
            position.y = flight.floor + reach;
            flight.velocity = flight.velocity * 0.7f;
            // Both factors count for the height: a fall at 5 m/s comes back as 5 * 0.7 * 0.35 =
            // 1.2 m/s upwards and flies again. Below about 4.1 m/s the rebound is under 1, and the
            // part begins to lie.
            flight.velocity.y *= -Bounciness;
            flight.tumble *= 0.6f;
            flight.isLying = flight.velocity.y < 1;
        }
    }
    part.SetPositionAndRotation(position, rotation);
}

void FlyingParts::OnFrame() {
    if (!isFlying) return;
    age += Time::Delta();
    for (std::size_t i = 0; i < flights.size(); ++i)
        if (transforms[i]) Fly(*transforms[i], flights[i], Time::Delta());
    if (age < shrinkAt) return;
    // With the default times the size is 0.5 at 3.65 seconds and stays at 0.001 from 3.9 on, so
    // the scale never becomes zero. Standing parts shrink too.
    const float size = std::max(0.001f, 1 - (age - shrinkAt) / shrinkTime);
    for (Transform* part : transforms)
        if (part) part->SetLocalScale(Vector3(1, 1, 1) * size);
}

void FlyingParts::OnDespawn() {
    // The base class restores position and rotation but not scale, which is why the scale is reset
    // below.
    RestorePositionComponent::OnDespawn();
    isFlying = false;
    for (Transform* part : transforms)
        if (part) part->SetLocalScale({1, 1, 1});
}

}  // namespace Vrumble
