/*
 * Compares the engine's physics with a bare Bullet world on the same task: cars going down lanes
 * between resting boxes. Two further cases time cars ploughing through scattered boxes and a group
 * of props being switched on. The engine cases share a world that is left to settle before timing,
 * and the bare case repeats its layout with Bullet's own bodies. There each car computes its wheel
 * impulses from ray casts and hands them to its body just before the solver steps.
 */
#include <benchmark/benchmark.h>
#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <vector>

#include "../tests/engine/physics/TestCar.h"
#include "engine/math/Random.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"

// Eight cars drive up and down the lanes between 500 props: here, and in the bare solver with the same wheels and
// the props as sleeping bodies.

using namespace Engine;

namespace {

// 8 * 63 makes 504 props.
constexpr int Lanes = 8, PropsInLane = 63;
constexpr float LaneWidth = 9, PropDistance = 1.2f, Speed = 14;
constexpr float Length = PropsInLane * PropDistance;
// The steps a car needs for one lane at its starting speed: 75.6 / 14 = 5.4 seconds, or 324 steps.
constexpr int StepsOfLane = static_cast<int>(Length / Speed * 60);
constexpr float StepSeconds = 1.f / 60;

/// A world of 500 props at rest; `place` tells where each one stands.
template <class Place>
void BuildWorld(Place&& place) {
    Scenes::SetActive(*Scenes::Create("Benchmark"));
    SceneObject* ground = SceneObject::Create("Ground");
    ground->GetTransform().SetPosition({0, -0.5f, 0});
    ground->Add<BoxCollider>()->SetSize({400, 1, 400});
    for (int lane = 0; lane < Lanes; ++lane) {
        for (int i = 0; i < PropsInLane; ++i) {
            SceneObject* prop = SceneObject::Create("Prop");
            prop->GetTransform().SetPosition(place(lane, i));
            prop->Add<BoxCollider>();
            prop->Add<Body>()->SetMass(20);
        }
    }
    // Two seconds for the props to come to rest before anything is measured.
    for (int i = 0; i < 120; ++i) Frame::Run(StepSeconds);
}

void LeaveWorld() {
    Scenes::UnloadAsync(*Scenes::Active());
    Frame::Run(0);
}

void StartLane(const TestCar& car, int lane) {
    car.body->GetTransform().SetPositionAndRotation({static_cast<float>(lane) * LaneWidth, TestCar::RideHeight, 0}, {});
    car.body->SetVelocity({0, 0, Speed});
}

void CarsAmongRestingProps(benchmark::State& state) {
    // The props stand in rows midway between the cars' paths: the cars drive at x = 0, 9, 18 and
    // so on, the props stand at 4.5, 13.5 and so on.
    BuildWorld([](int lane, int i) {
        return Vector3((static_cast<float>(lane) + 0.5f) * LaneWidth, 0.5f, static_cast<float>(i) * PropDistance);
    });
    std::vector<TestCar> cars;
    for (int lane = 0; lane < Lanes; ++lane) cars.emplace_back(Vector3(static_cast<float>(lane) * LaneWidth, 1, 0));
    for (const TestCar& car : cars) car.Drive(1);
    int step = 0;
    for (auto _ : state) {
        // Holds in the first step and in each 324th after it. The cars are put back at the start
        // before they run out of props, however many iterations the library chooses.
        if (step++ % StepsOfLane == 0)
            for (int lane = 0; lane < Lanes; ++lane) StartLane(cars[lane], lane);
        Frame::Run(StepSeconds);
    }
    LeaveWorld();
}
BENCHMARK(CarsAmongRestingProps)->Unit(benchmark::kMicrosecond);

/// The props are scattered, and the cars hit whatever is in their way.
void CarsThroughProps(benchmark::State& state) {
    Random random(1);
    // The braces matter: they fix the order in which the two random numbers are drawn, while the
    // arguments of a call in parentheses could be evaluated in either order. With the fixed seed,
    // the layout stays the same across compilers.
    BuildWorld([&](int, int) { return Vector3{random.Real(-3, 72), 0.5f, random.Real(5, 80)}; });
    std::vector<TestCar> cars;
    for (int lane = 0; lane < Lanes; ++lane) {
        cars.emplace_back(Vector3(static_cast<float>(lane) * LaneWidth, 1, 0));
        cars.back().Drive(300);
        StartLane(cars.back(), lane);
    }
    for (auto _ : state) Frame::Run(StepSeconds);
    LeaveWorld();
}
// Exactly one lane's worth of steps, because the props that have been hit aren't put back for a
// second run.
BENCHMARK(CarsThroughProps)->Iterations(StepsOfLane)->Unit(benchmark::kMicrosecond);

/// What a new stretch of the district costs the physics in the frame that brings it: 40 props, each a body of two
/// boxes.
void BringsProps(benchmark::State& state) {
    Scenes::SetActive(*Scenes::Create("Benchmark"));
    SceneObject* sector = SceneObject::Create("Sector");
    // Switched off while it is being filled, so that the props come to life together in the timed
    // part.
    sector->SetActive(false);
    for (int i = 0; i < 40; ++i) {
        SceneObject* prop = SceneObject::Create("Prop", &sector->GetTransform());
        prop->GetTransform().SetLocalPosition({static_cast<float>(i % 8) * 3, 1, static_cast<float>(i / 8) * 3});
        prop->Add<Body>();
        prop->Add<BoxCollider>();
        SceneObject::Create("Part", &prop->GetTransform())->Add<BoxCollider>()->SetCenter({0, 1, 0});
    }
    for (auto _ : state) {
        sector->SetActive(true);
        Frame::Run(StepSeconds);
        // Switching off and the frame after it are untimed, and they bring back the state in which
        // the next activation is new work.
        state.PauseTiming();
        sector->SetActive(false);
        Frame::Run(StepSeconds);
        state.ResumeTiming();
    }
    LeaveWorld();
}
BENCHMARK(BringsProps)->Unit(benchmark::kMicrosecond);

/// A wheel by hand, with the solver's own rays.
struct BareCar {
    // The order of these members matters: the body points to the shape and the shape to the box,
    // so they have to be destroyed in reverse. These pointers are also why a car must not be moved
    // in memory once it is built.
    btBoxShape box{btVector3(0.9f, 0.4f, 2)};
    btCompoundShape shape;
    std::unique_ptr<btRigidBody> body;
    std::array<float, 4> spin{};

    explicit BareCar(btDiscreteDynamicsWorld& world) {
        // The box sits 0.2 above the body's origin, which is the centre of mass, so the car is
        // heavier below and harder to tip over.
        shape.addChildShape(btTransform(btQuaternion::getIdentity(), btVector3(0, 0.2f, 0)), &box);
        btVector3 inertia;
        shape.calculateLocalInertia(1000, inertia);
        body = std::make_unique<btRigidBody>(btRigidBody::btRigidBodyConstructionInfo(1000, nullptr, &shape, inertia));
        world.addRigidBody(body.get());
        // The car must not fall asleep, since the wheel impulses are meant to act on it in each
        // step.
        body->setActivationState(DISABLE_DEACTIVATION);
    }

    // Adds the wheels' impulses for one step of `h` seconds, and has to run before the world is
    // stepped. It first finds each wheel's ground contact, spring load and grip limits, then
    // solves the friction of the four wheels together on a predicted velocity, and at last applies
    // the sums to the body.
    void Roll(const btDiscreteDynamicsWorld& world, float h) {
        // `Rate` is 2 Hz in radians per second, about 12.57. Each wheel carries 250 of the car's
        // 1000, so its spring has a stiffness of 250 * 12.57², about 39,500, and under a load of
        // 250 * 9.81 it settles about 0.062 compressed.
        constexpr float Radius = 0.35f, Travel = 0.2f, Sprung = 250, Rate = 2 * 3.14159f * 2;
        const btMatrix3x3& inverse = body->getInvInertiaTensorWorld();
        const float iM = body->getInvMass();
        const btVector3 center = body->getCenterOfMassPosition(), v = body->getLinearVelocity(),
                        o = body->getAngularVelocity();
        // The velocities the body would have after this step without wheels. `push` changes just
        // these copies, so that each wheel sees what the others have done, while the body stays
        // untouched until the end.
        btVector3 V = v + (body->getTotalForce() * iM + world.getGravity()) * h,
                  O = o + inverse * body->getTotalTorque() * h;
        const auto push = [&](const btVector3& j, const btVector3& at) { V += j * iM, O += inverse * at.cross(j); };
        // The mass that an impulse along the unit vector `d` feels at the point `at`. If it passes
        // through the centre, the arm is zero and the result is the full 1000; off the centre the
        // car also turns, and the result is smaller.
        const auto mass = [&](const btVector3& at, const btVector3& d) {
            const btVector3 arm = at.cross(d);
            return 1 / (iM + arm.dot(inverse * arm));
        };
        const btMatrix3x3& axes = body->getWorldTransform().getBasis();
        const btVector3 up = axes.getColumn(1), ahead = axes.getColumn(2);
        struct Wheel {
            btVector3 hit, side, n, f, s;
            float load, mostForward, mostSideways, lf = 0, ls = 0;
        };
        std::array<Wheel, 4> wheels;
        for (int i = 0; i < 4; ++i) {
            // Wheels 0 and 1 are in front and 2 and 3 behind; odd ones have positive x.
            const btVector3 a = center + axes * btVector3(i % 2 ? 0.8f : -0.8f, -0.1f, i / 2 ? -1.3f : 1.3f);
            // The ray begins one radius above the mounting point, so it still finds the ground
            // when the spring is pressed in beyond its travel.
            const btVector3 from = a + up * Radius, to = a - up * (Travel + Radius);
            struct NotOwn : btCollisionWorld::ClosestRayResultCallback {
                using ClosestRayResultCallback::ClosestRayResultCallback;
                // Replaces the usual filter by groups: the ray begins near the chassis and must
                // not report the car that casts it.
                bool needsCollision(btBroadphaseProxy* proxy) const override { return proxy->m_clientObject != own; }
                const void* own = nullptr;
            } ray(from, to);
            ray.own = body.get();
            world.rayTest(from, to, ray);
            Wheel& w = wheels[i];
            w.load = 0;
            w.mostForward = w.mostSideways = 0;
            // A wheel in the air gets a made-up contact at the end of its ray, which keeps the
            // vectors valid. Its load and limits stay zero, so the rounds below clamp its friction
            // to zero.
            w.n = ray.hasHit() ? ray.m_hitNormalWorld : up;
            w.hit = (ray.hasHit() ? ray.m_hitPointWorld : to) - center;
            w.s = w.n.cross(ahead).normalized();
            w.f = w.s.cross(w.n);
            // Side forces act 70 percent of the way up from the contact to the height of the
            // centre of mass, which makes the car lean less in bends. A contact 0.5 below the
            // centre is treated as 0.15 below it.
            w.side = w.hit - up * w.hit.dot(up) * 0.7f;
            if (!ray.hasHit()) continue;
            const btVector3 c = v + o.cross(w.hit);
            // `x` is how far the spring is pressed in: ground 0.55 below the mounting point gives
            // 0, and 0.35 below gives the full travel of 0.2. `vn` is the speed of the contact
            // point away from the ground.
            const float x = Travel + Radius - (a - ray.m_hitPointWorld).dot(up), vn = c.dot(w.n);
            float force = Sprung * Rate * (Rate * x - 1.4f * vn);
            // The end stop. Beyond the travel, extra force aims at a speed that takes out a fifth
            // of the excess in one step: at x = 0.25 that is 0.2 * 0.05 * 60 = 0.6 upwards, so a
            // wheel sinking at 1 needs a change of 1.6.
            if (x > Travel) force += mass(w.hit, w.n) * std::max(0.f, 0.2f * (x - Travel) / h - vn) / h;
            // The ground can push but not pull, so a fast rebound gives no load instead of a
            // negative one.
            w.load = std::max(0.f, force);
            push(w.n * w.load * h, w.hit);
            // The floor of 2 keeps both slip values finite and calm when the car is slow or at
            // rest.
            const float d = std::max(std::abs(c.dot(w.f)), 2.f);
            FrictionCurve forward, sideways{0.2f, 1, 0.5f, 0.75f, 1};
            w.mostForward = forward.Hold((spin[i] * Radius - c.dot(w.f)) / d) * w.load * h;
            w.mostSideways = sideways.Hold(std::atan2(c.dot(w.s), d)) * w.load * h;
            // From here the wheel counts as rolling without slip. The next step compares this spin
            // with the car's new speed; in the air it is kept as it was.
            spin[i] = c.dot(w.f) / Radius;
        }
        // Correcting one wheel changes the speed at the others, so the wheels are gone through
        // several times to come closer to a common answer.
        for (int round = 0; round < 6; ++round) {
            for (Wheel& w : wheels) {
                // A drive torque of 1 as an impulse at the rim, held within the grip. It is the
                // same in each round, so it is pushed once, and the difference is zero after that.
                const float forward = std::clamp(1 * h / Radius, -w.mostForward, w.mostForward);
                push(w.f * (forward - w.lf), w.hit);
                w.lf = forward;
                // Cancels the sideways speed at the wheel. The clamp applies to the sum so far,
                // not to this round's change, so a later round can take back what an earlier one
                // gave too much.
                const float sideways = std::clamp(w.ls - (V + O.cross(w.side)).dot(w.s) * mass(w.side, w.s),
                                                  -w.mostSideways, w.mostSideways);
                push(w.s * (sideways - w.ls), w.side);
                w.ls = sideways;
            }
        }
        for (const Wheel& w : wheels) {
            // Gravity isn't included here, though the prediction above counts it, because the
            // world adds it itself when it steps.
            body->applyImpulse(w.n * w.load * h + w.f * w.lf, w.hit);
            body->applyImpulse(w.s * w.ls, w.side);
        }
    }
};

void CarsAmongSleepingBodiesInBareSolver(benchmark::State& state) {
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher(&configuration);
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world(&dispatcher, &broadphase, &solver, &configuration);
    world.setGravity(btVector3(0, -9.81f, 0));
    // Bullet then refreshes the bounds of active bodies only, which saves work for sleeping props.
    // It also means that ground and props have to be in place before they are added, as that is
    // when their bounds are computed.
    world.setForceUpdateAllAabbs(false);
    // Bullet takes half sizes, so this is the same ground of 400 by 1 by 400 as in `BuildWorld`,
    // with cubes of side 1.
    btBoxShape groundShape(btVector3(200, 0.5f, 200)), propShape(btVector3(0.5f, 0.5f, 0.5f));
    btRigidBody ground(btRigidBody::btRigidBodyConstructionInfo(0, nullptr, &groundShape));
    ground.setWorldTransform(btTransform(btQuaternion::getIdentity(), btVector3(0, -0.5f, 0)));
    world.addRigidBody(&ground);
    std::vector<std::unique_ptr<btRigidBody>> props;
    btVector3 inertia;
    propShape.calculateLocalInertia(20, inertia);
    for (int lane = 0; lane < Lanes; ++lane) {
        for (int i = 0; i < PropsInLane; ++i) {
            props.push_back(std::make_unique<btRigidBody>(
                btRigidBody::btRigidBodyConstructionInfo(20, nullptr, &propShape, inertia)));
            props.back()->setWorldTransform(btTransform(
                btQuaternion::getIdentity(),
                btVector3((static_cast<float>(lane) + 0.5f) * LaneWidth, 0.5f, static_cast<float>(i) * PropDistance)));
            world.addRigidBody(props.back().get());
        }
    }
    // Five seconds, since Bullet puts a body to sleep only after it has been nearly still for a
    // while. A maximum of 0 substeps means exactly one step of the given length.
    for (int i = 0; i < 300; ++i) world.stepSimulation(StepSeconds, 0);
    // With props awake the comparison would mean something else. The error makes the timed loop
    // run no rounds, but the function still goes on to the clean-up at its end.
    for (const auto& prop : props)
        if (prop->isActive()) state.SkipWithError("a prop doesn't sleep");
    std::vector<std::unique_ptr<BareCar>> cars;
    for (int lane = 0; lane < Lanes; ++lane) cars.push_back(std::make_unique<BareCar>(world));
    int step = 0;
    for (auto _ : state) {
        if (step++ % StepsOfLane == 0) {
            for (int lane = 0; lane < Lanes; ++lane) {
                // The body's origin lies 0.2 below the middle of the box, so this puts the box
                // itself at `RideHeight`.
                cars[lane]->body->setCenterOfMassTransform(
                    btTransform(btQuaternion::getIdentity(),
                                btVector3(static_cast<float>(lane) * LaneWidth, TestCar::RideHeight - 0.2f, 0)));
                cars[lane]->body->setLinearVelocity(btVector3(0, 0, Speed));
            }
        }
        for (const auto& car : cars) car->Roll(world, StepSeconds);
        world.stepSimulation(StepSeconds, 0);
    }
    // The bodies are declared after the world and so are destroyed before it. They have to be
    // taken out first, or the world would be left with pointers to dead bodies when it is
    // destroyed.
    for (const auto& car : cars) world.removeRigidBody(car->body.get());
    for (const auto& prop : props) world.removeRigidBody(prop.get());
    world.removeRigidBody(&ground);
}
BENCHMARK(CarsAmongSleepingBodiesInBareSolver)->Unit(benchmark::kMicrosecond);

}  // namespace
