/*
 * Compares two positions of one flying body: the one that physics advances in whole steps, and the
 * one in between that is drawn. The fixture starts the flight, and a subscription to the Draw
 * phase copies the transform at that moment. Tests read these copies after Draw() and the
 * transform itself outside the phase, where it is back at a whole step. Own() hooks further
 * callbacks into chosen phases, to turn or move things before or after the solver.
 */
#include <cmath>
#include <functional>
#include <utility>

#include "engine/physics/PhysicsTest.h"

using namespace Engine;

/// A body flies at 30 m/s, half a metre a step, and is drawn 144 times a second.
class StepMotionTest : public PhysicsTest {
protected:
    // The crate starts half a metre back, so the first step brings it to z = 0 and the tests can
    // expect z = 30 * elapsed time.
    StepMotionTest() {
        body = MakeCrate("crate", {0, 0, -0.5f});
        body->SetUsesGravity(false);
        body->SetVelocity({0, 0, 30});
        Step();
        Own(Phase::Draw, [this] {
            drawn = body->GetTransform().Position();
            drawnYaw = body->GetTransform().Rotation().EulerAngles().y;
        });
    }
    ~StepMotionTest() override { subscriptions.Clear(); }

    void Own(Phase phase, std::function<void()> act) { subscriptions.Add(Frame::At(phase).Subscribe(std::move(act))); }
    // There are 2.4 such frames to a physics step of 1/60 s, so some frames contain a step and
    // others don't.
    void Draw() { Step(1, 1.0 / 144); }

    /// Flies on and is turned in each step, before or after the solver.
    void ExpectEvenFlight(Phase turning) {
        // One degree a step makes 60 degrees a second. The 100 frames last 0.69 s and end near 42
        // degrees, well before the Euler angle could wrap.
        Own(turning, [this] { body->GetTransform().Turn({0, 1, 0}, Transform::Axes::World); });
        const double begin = Time::Now();
        for (int i = 0; i < 100; ++i) {
            Draw();
            EXPECT_NEAR(drawn.z, 30 * (Time::Now() - begin), 1e-3);
            EXPECT_NEAR(drawnYaw, 60 * (Time::Now() - begin), 0.01);
            const float steps = body->GetTransform().Position().z * 2;
            // Outside drawing the body is at the end of the step that has begun. After 3 frames
            // 1.25 steps have passed: it is drawn at 0.625 m, but its transform says 2 steps, 1 m.
            // The 1e-4 keeps rounding from lifting a whole number, such as 5 after 12 frames, to
            // the next.
            EXPECT_NEAR(steps, std::ceil((Time::Now() - begin) * 60 - 1e-4), 1e-3);
        }
    }

    Body* body;
    // What the transform said during the last Draw phase.
    Vector3 drawn;
    float drawnYaw = 0;
    DisposableSet subscriptions;
};

TEST_F(StepMotionTest, BodiesAreDrawnWhereTheyAreAndKnownAtWholeSteps) {
    ExpectEvenFlight(Phase::PhysicsStep);
}

TEST_F(StepMotionTest, WhatIsTurnedAfterTheSolverIsDrawnTurningEvenly) {
    // A query has the solver look at all that has moved.
    Own(Phase::Frame, [] { Physics::OverlapSphere({}, 0.1f); });
    ExpectEvenFlight(Phase::Simulation);
}

TEST_F(StepMotionTest, WhatIsPutElsewhereIsDrawnThereAtOnce) {
    for (const Phase phase : {Phase::PhysicsStep, Phase::Simulation, Phase::Frame, Phase::LateFrame}) {
        SCOPED_TRACE(static_cast<int>(phase));
        bool jumps = false;
        Own(phase, [&] {
            if (std::exchange(jumps, false)) body->GetTransform().SetPosition({100, 0, 0});
        });
        for (int i = 0; i < 7; ++i) {
            Step(3);
            // A different number of frames each round shifts where between two physics steps the
            // jump falls.
            for (int frame = 0; frame < i; ++frame) Draw();
            body->GetTransform().SetPosition({});
            for (jumps = true; jumps;) Draw();
            EXPECT_NEAR(drawn.x, 100, 1e-3);
            EXPECT_NEAR(body->GetTransform().Position().x, 100, 1e-3);
            // One more frame shows that the body isn't blended back towards its old place.
            Draw();
            EXPECT_NEAR(drawn.x, 100, 1e-3);
        }
    }
}

TEST_F(StepMotionTest, TheSolverOnlyKnowsRealPlaces) {
    Body* mounted = MakeBox("mounted", {0, 2, 0}, Vector3::One(), &body->GetTransform())->Owner().Add<Body>();
    mounted->SetKinematic(true);
    BoxCollider* other = MakeBox("other", {50, 0, 0}, Vector3::One());
    // A query has the solver look at all that has moved.
    Own(Phase::LateFrame, [&] {
        other->GetTransform().Move({0, 0, 1});
        EXPECT_EQ(Physics::OverlapSphere(other->GetTransform().Position(), 0.1f).size(), 1u);
    });
    const double begin = Time::Now();
    Step(2);
    for (int i = 0; i < 100; ++i) {
        Draw();
        // Nothing sets this velocity: it comes from the parent carrying the box half a metre a
        // step. Drawn places reaching the solver would make it uneven.
        EXPECT_NEAR(mounted->Velocity().z, 30, 0.1);
        EXPECT_NEAR(drawn.z, 30 * (Time::Now() - begin), 1e-3);
    }
}
