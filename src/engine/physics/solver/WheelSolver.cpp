#include "engine/physics/solver/WheelSolver.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <memory_resource>
#include <numbers>
#include <vector>

#include "engine/physics/Body.h"
#include "engine/physics/WheelCollider.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/PhysicsSolid.h"
#include "engine/physics/solver/PhysicsWorld.h"
#include "engine/physics/solver/Ray.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

/// Slip is measured against at least this speed, in m/s; otherwise the slowest creeping would be all slip.
constexpr float SlowestForSlip = 2;
/// The part of a wheel's way beyond its spring that is taken back in one step.
constexpr float EndStopShare = 0.2f;
/// How upright the ground has to be, as the cosine of its slope.
constexpr float SteepestGround = 0.5f;
/// From that speed on, in m/s, a tyre takes all of its `slideTime`. A standing one doesn't creep.
constexpr float SlidesFreely = 8;
/// Repetitions until the wheels agree who holds how much.
constexpr int Rounds = 6;

/// The velocity that a body will have after the step, as far as it is known, and how it answers to a push.
struct Motion {
    /// To the solver a kinematic body has no mass; its wheels only follow the ground.
    Motion(const btRigidBody& rigid, float mass, float seconds)
        : inverseMass(1 / mass), inverseInertia(rigid.getInvInertiaTensorWorld()) {
        velocity = rigid.getLinearVelocity() + (rigid.getTotalForce() * inverseMass + rigid.getGravity()) * seconds;
        turn = rigid.getAngularVelocity() + inverseInertia * rigid.getTotalTorque() * seconds;
    }

    void Push(const btVector3& impulse, const btVector3& at) {
        velocity += impulse * inverseMass;
        turn += inverseInertia * at.cross(impulse);
    }
    btVector3 At(const btVector3& at) const { return velocity + turn.cross(at); }
    /// How heavy the body feels to a push at that point and along that direction.
    float MassAt(const btVector3& at, const btVector3& direction) const {
        const btVector3 arm = at.cross(direction);
        return 1 / (inverseMass + arm.dot(inverseInertia * arm));
    }

    btVector3 velocity;
    btVector3 turn;
    float inverseMass;
    btMatrix3x3 inverseInertia;
};

/// One wheel on the ground. Points are seen from the centre of mass.
struct Grip {
    WheelCollider* wheel;
    btVector3 hit;
    btVector3 side;  ///< where the tyre pushes sideways
    btVector3 normal, forward, right;
    float load;  ///< N
    float groundSpeed;
    float forwardHold, sidewaysHold;  ///< the most that the tyre can push, in N·s
    float forwardMass, sidewaysMass;  ///< that each of these pushes has to move, in kg
    float slide;                      ///< sideways speed that the tyre leaves for later
    float forwardPush = 0, sidewaysPush = 0;
};

/// A wheel that leans looks into the wall beside it. Walls carry nothing, so it looks on behind them.
std::optional<RayHit> GroundAlong(Ray ray, const RaySurroundings& surroundings) {
    const Vector3 down = (ray.end - ray.start).Normalized();
    for (int tries = 0; tries < 3; ++tries) {
        auto hit = ray.Cast(surroundings);
        if (!hit || -Dot(hit->normal, down) >= SteepestGround) return hit;
        ray.start = hit->point + down * 0.01f;
    }
    return std::nullopt;
}

constexpr float FullTurn = 2 * std::numbers::pi_v<float>;

/// A brake stops a wheel and doesn't turn it back.
float Braked(float spin, float by) {
    return spin > 0 ? std::max(0.f, spin - by) : std::min(0.f, spin + by);
}

}  // namespace

/// One step of one body.
class WheelSolver::Step {
public:
    Step(Body& body, float seconds);

    void FindGround();
    void PressSprings();
    void HoldTyres();
    void TurnWheels();

private:
    void MeasureTyre(Grip& grip, const btVector3& speed) const;

    Body& body;
    btRigidBody& rigid;
    float seconds;
    float scale;  ///< wheels and springs grow and shrink with their body
    Motion motion;

    /// Enough for the lists of any car; longer ones go to the heap.
    std::byte room[2048];
    std::pmr::monotonic_buffer_resource memory{room, sizeof room};
    std::pmr::vector<WheelCollider*> wheels{&memory};
    std::pmr::vector<Grip> grips{&memory};  ///< of the wheels that stand on something
};

WheelSolver::Step::Step(Body& body, float seconds)
    : body(body),
      rigid(static_cast<btRigidBody&>(*body.solid->object)),
      seconds(seconds),
      scale(body.GetTransform().WorldScale().y),
      motion(rigid, body.mass, seconds) {
    wheels.reserve(body.parts.size());
    for (BodyPart* part : body.parts)
        if (&part->GetType() == &WheelCollider::StaticType()) wheels.push_back(static_cast<WheelCollider*>(part));
    grips.reserve(wheels.size());
}

void WheelSolver::Step::FindGround() {
    PhysicsWorld& world = PhysicsWorld::Get();
    const btVector3 center = rigid.getCenterOfMassPosition();
    std::pmr::vector<Ray> rays(&memory);
    rays.reserve(wheels.size());
    Bounds reach(FromSolver(center), {});
    for (const WheelCollider* wheel : wheels) {
        const Vector3 top = wheel->GetTransform().Position(), up = wheel->GetTransform().Up();
        const Ray& ray = rays.emplace_back(
            Ray{top + up * (wheel->radius * scale), top - up * ((wheel->travel + wheel->radius) * scale),
                world.Space().Layers().MetBySolids(wheel->Owner().Layer()), false, &body});
        reach = reach.Joined({ray.start, {}}).Joined({ray.end, {}});
    }
    const RaySurroundings surroundings(world.Space().Solver(), reach);
    for (std::size_t i = 0; i < wheels.size(); ++i) {
        WheelCollider* wheel = wheels[i];
        const auto ground = GroundAlong(rays[i], surroundings);
        if (!ground) {
            wheel->hit.reset();
            wheel->springOut = wheel->travel * scale;
            continue;
        }
        wheel->hit = WheelHit{ground->collider, ground->point, ground->normal};
        Grip& grip = grips.emplace_back();
        grip.wheel = wheel;
        grip.hit = ToSolver(ground->point) - center;
        grip.normal = ToSolver(ground->normal);
    }
}

void WheelSolver::Step::PressSprings() {
    const btVector3 velocity = rigid.getLinearVelocity(), turn = rigid.getAngularVelocity();
    const float sprungMass = body.mass / static_cast<float>(wheels.size());
    for (Grip& grip : grips) {
        WheelCollider& wheel = *grip.wheel;
        const float radius = wheel.radius * scale, travel = wheel.travel * scale;
        const float height = Dot(wheel.GetTransform().Position() - wheel.hit->point, wheel.GetTransform().Up());
        const float pressed = travel + radius - height;
        const btVector3 speed = velocity + turn.cross(grip.hit);
        const float outwards = speed.dot(grip.normal);
        const float rate = FullTurn * wheel.springRate / std::sqrt(scale);  // sags by the same part at any size
        float force = sprungMass * rate * (rate * pressed - 2 * wheel.damping * outwards);
        if (pressed > travel)
            force += motion.MassAt(grip.hit, grip.normal) *
                     std::max(0.f, EndStopShare * (pressed - travel) / seconds - outwards) / seconds;
        grip.load = std::max(0.f, force);
        motion.Push(grip.normal * grip.load * seconds, grip.hit);
        wheel.springOut = std::clamp(height - radius, 0.f, travel);
        MeasureTyre(grip, speed);
    }
}

/// How the tyre stands on the ground, which moves below it at that speed, and how much it can hold under its load.
void WheelSolver::Step::MeasureTyre(Grip& grip, const btVector3& speed) const {
    WheelCollider& wheel = *grip.wheel;
    const Transform& transform = wheel.GetTransform();
    const Vector3 up = transform.Up();
    const btVector3 axis = ToSolver(up);
    const Vector3 ahead = Quaternion::AngleAxis(wheel.steerAngle, up) * transform.Forward();
    grip.right = grip.normal.cross(ToSolver(ahead));
    grip.right = grip.right.length2() > 1e-8f ? grip.right.normalized() : ToSolver(transform.Right());
    grip.forward = grip.right.cross(grip.normal);
    grip.side = grip.hit - axis * grip.hit.dot(axis) * wheel.sideForceHeight;
    grip.forwardMass = motion.MassAt(grip.hit, grip.forward);
    grip.sidewaysMass = motion.MassAt(grip.side, grip.right);
    grip.groundSpeed = speed.dot(grip.forward);

    const float slideTime = wheel.slideTime * std::min(1.f, std::abs(grip.groundSpeed) / SlidesFreely);
    grip.slide = slideTime > 0 ? motion.At(grip.side).dot(grip.right) * std::exp(-seconds / slideTime) : 0;

    const float measure = std::max(std::abs(grip.groundSpeed), SlowestForSlip);
    WheelHit& hit = *wheel.hit;
    hit.load = grip.load;
    hit.forwardSlip = (wheel.spin * (wheel.radius * scale) - grip.groundSpeed) / measure;
    hit.sidewaysSlip = std::atan2(speed.dot(grip.right), measure);
    grip.forwardHold = wheel.forwardFriction.Hold(hit.forwardSlip) * grip.load * seconds;
    grip.sidewaysHold = wheel.sidewaysFriction.Hold(hit.sidewaysSlip) * grip.load * seconds;
}

/// A tyre pushes just as much as it takes to stop the sliding, up to what it can hold. That way it comes to rest at
/// every step length; a force read off the curve would shake.
void WheelSolver::Step::HoldTyres() {
    for (int round = 0; round < Rounds; ++round) {
        for (Grip& grip : grips) {
            const WheelCollider& wheel = *grip.wheel;
            const float drive = wheel.motorTorque * seconds / (wheel.radius * scale);
            const float brake = wheel.brakeTorque * seconds / (wheel.radius * scale);
            const float stop = grip.forwardPush - motion.At(grip.hit).dot(grip.forward) * grip.forwardMass;
            const float forwardPush =
                std::clamp(drive + std::clamp(stop - drive, -brake, brake), -grip.forwardHold, grip.forwardHold);
            motion.Push(grip.forward * (forwardPush - grip.forwardPush), grip.hit);
            grip.forwardPush = forwardPush;

            // What goes into driving and braking is missing sideways.
            const float used = grip.forwardHold > 0 ? forwardPush / grip.forwardHold : 0;
            const float hold = grip.sidewaysHold * std::sqrt(std::max(0.1f, 1 - used * used));
            const float sidewaysPush =
                std::clamp(grip.sidewaysPush - (motion.At(grip.side).dot(grip.right) - grip.slide) * grip.sidewaysMass,
                           -hold, hold);
            motion.Push(grip.right * (sidewaysPush - grip.sidewaysPush), grip.side);
            grip.sidewaysPush = sidewaysPush;
        }
    }
    for (const Grip& grip : grips) {
        rigid.applyImpulse(grip.normal * (grip.load * seconds) + grip.forward * grip.forwardPush, grip.hit);
        rigid.applyImpulse(grip.right * grip.sidewaysPush, grip.side);
    }
}

void WheelSolver::Step::TurnWheels() {
    for (WheelCollider* wheel : wheels) {
        const auto grip = std::ranges::find(grips, wheel, &Grip::wheel);
        const float radius = wheel->radius * scale;
        const float inertia = wheel->mass * radius * radius / 2;
        const float brake = wheel->brakeTorque * seconds / inertia;
        if (grip == grips.end()) {
            wheel->spin = Braked(wheel->spin + wheel->motorTorque * seconds / inertia, brake);
        } else {
            const float rolling = grip->groundSpeed / radius;
            if (std::abs(grip->forwardPush) < grip->forwardHold) {
                wheel->spin = rolling;
            } else {
                const float before = wheel->spin;
                wheel->spin =
                    Braked(before + (wheel->motorTorque * seconds - grip->forwardPush * radius) / inertia, brake);
                // The ground can bring it to its own speed and no further.
                if ((before - rolling) * (wheel->spin - rolling) < 0) wheel->spin = rolling;
            }
        }
        wheel->turned = std::fmod(wheel->turned + wheel->spin * seconds, FullTurn);
    }
}

[[gnu::flatten]] void WheelSolver::Roll(Body& body, float seconds) {
    if (body.solid->isResting) return;
    Step step(body, seconds);
    step.FindGround();
    step.PressSprings();
    step.HoldTyres();
    step.TurnWheels();
}

}  // namespace Engine
