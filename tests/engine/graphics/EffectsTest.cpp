/*
 * Runs trails, particles, lines and rain frame by frame and checks them by their counts, bounds
 * and triangle corners, without looking at a picture. Each test starts with a scene of its own,
 * moves or changes an object and then steps the game so that the effect can follow. Where an
 * effect is expected to destroy its own object, a handle is kept, because it turns false when the
 * object is gone.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/effects/Line.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/graphics/effects/Precipitation.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/time/Time.h"

using namespace Engine;

namespace {

class EffectsTest : public GameTest {
protected:
    EffectsTest() { Scenes::Create("Test"); }

    template <class T>
    static T* Copy(const char* path) {
        return Instantiate(*Assets::Load<T>(path));
    }
};

TEST_F(EffectsTest, ATrailStaysWhereItWasDrawnAndEndsWithItsAge) {
    SceneObject* car = SceneObject::Create("Car");
    // As a child of the car the trail is carried along without being moved itself.
    Trail* trail = SceneObject::Create("Trail", &car->GetTransform())->Add<Trail>();
    trail->SetLifetime(0.5f);
    const auto drive = [&](float metres, int frames) {
        for (int i = 0; i < frames; ++i) {
            car->GetTransform().Move({0, 0, metres});
            Step();
        }
    };
    // 20 frames of 0.5 m make 10 m, driven before the oldest piece reaches its age of 0.5 seconds.
    drive(0.5f, 20);
    EXPECT_NEAR(trail->GetBounds().size.z, 10, 1.5f);

    // The car goes on from 10 m to 15 m, but the band has to end at 10.
    trail->SetEmitting(false);
    drive(0.5f, 10);
    EXPECT_LT(trail->GetBounds().Max().z, 10.1f) << "nothing is drawn while it is off";
    trail->SetEmitting(true);
    drive(0.5f, 4);
    // Two bands with a gap: no triangle spans it.
    for (std::size_t i = 0; i < trail->Corners().size(); i += 3)
        EXPECT_LT(Distance(trail->Corners()[i].position, trail->Corners()[i + 1].position), 2);
    const float before = trail->GetBounds().Max().z;
    // A jump of 100 m in one frame must break the band just as switching it off did, so again no
    // triangle may have a long side.
    drive(100, 1);
    drive(0.5f, 2);
    EXPECT_LT(trail->GetBounds().size.z, 110 + before);
    for (std::size_t i = 0; i < trail->Corners().size(); i += 3)
        EXPECT_LT(Distance(trail->Corners()[i].position, trail->Corners()[i + 1].position), 2) << "it was teleported";

    const Handle<Trail> left = trail;
    // Once detached, the trail is no longer destroyed with the car. It removes its own object when
    // its last piece has aged.
    trail->Detach();
    DestroyNow(car);
    Step();
    EXPECT_FALSE(left->Corners().empty()) << "the car is gone, its trail is not";
    StepSeconds(0.6);
    EXPECT_FALSE(left);
}

TEST_F(EffectsTest, ParticlesComeAndGo) {
    auto* smoke = Copy<Particles>("Prefabs/Effects/Smoke");
    // Ten seconds are far more than one particle lives, so as many go as come and the count is
    // steady.
    StepSeconds(10);
    EXPECT_NEAR(smoke->Count(), 22, 4) << "10 a second for 2.2 seconds each";
    EXPECT_GT(smoke->GetBounds().Max().y, 4);
    smoke->Stop();
    // Emit still works after Stop, but only up to the limit. Stopped particles live on until their
    // time is over, so IsPlaying is false before IsAlive is.
    smoke->Emit(1000);
    EXPECT_EQ(smoke->Count(), 60) << "never more than the template allows";
    EXPECT_FALSE(smoke->IsPlaying());
    StepSeconds(3.4);
    EXPECT_FALSE(smoke->IsAlive());
    EXPECT_TRUE(smoke->Copies().empty());

    const Handle<Particles> chips = Copy<Particles>("Prefabs/Effects/Chips");
    chips->GetTransform().SetPosition({0, 5, 0});
    chips->Play();
    // The first chips come with Play itself, before a frame has passed.
    EXPECT_GE(chips->Count(), 9);
    StepSeconds(2);
    EXPECT_GE(chips->GetBounds().Min().y, -1) << "they lie on the ground";
    StepSeconds(2);
    EXPECT_FALSE(chips) << "the last one took its object along";
}

TEST_F(EffectsTest, SmokeHangsTogetherBehindWhatMovesFast) {
    auto* smoke = Copy<Particles>("Prefabs/Effects/Smoke");
    for (int i = 0; i < 60; ++i) {
        smoke->GetTransform().Move({0, 0, 0.4f});
        Step();
    }
    // The 60 frames last one second, which gives 10 by time; the 24 metres add 0.45 each, or 10.8.
    // None is old enough to have gone.
    EXPECT_NEAR(smoke->Count(), 10 + 0.45f * 24, 3);
    const int before = smoke->Count();
    // At 0.45 a metre, this jump would add 225 if it counted as movement.
    smoke->GetTransform().Move({0, 0, 500});
    Step();
    EXPECT_LE(smoke->Count(), before + 1) << "it was put somewhere else";
}

TEST_F(EffectsTest, GameTimeMovesParticles) {
    auto* smoke = Copy<Particles>("Prefabs/Effects/Smoke");
    StepSeconds(1);
    const int count = smoke->Count();
    // Frames still pass at scale 0, but no game time does, so particles neither come nor go.
    Time::SetScale(0);
    StepSeconds(5);
    Time::SetScale(1);
    EXPECT_EQ(smoke->Count(), count);
}

TEST_F(EffectsTest, ALineFollowsItsObjectAndMeetsInItsCorners) {
    auto* line = SceneObject::Create("Line")->Add<Line>();
    line->SetWidth(0.2f);
    // Half the width is 0.1, so the outer corner lies at x = -0.1, z = 10.1. The two ends are cut
    // off flush, at z = 0 and x = 10.
    line->SetPoints({{0, 0, 0}, {0, 0, 10}, {10, 0, 10}});
    Step();
    // Without a camera it lies flat. The outside of the corner is as far out as both its sides.
    EXPECT_EQ(line->GetBounds().Min(), Vector3(-0.1f, 0, 0));
    EXPECT_EQ(line->GetBounds().Max(), Vector3(10, 0, 10.1f));
    line->GetTransform().SetPosition({0, 1, 0});
    Step();
    EXPECT_EQ(line->GetBounds().Min(), Vector3(-0.1f, 1, 0));
}

TEST_F(EffectsTest, RainIsWhereTheCameraLooks) {
    auto* camera = SceneObject::Create("Camera")->Add<Camera>();
    camera->SetOrthographic(true);
    camera->SetOrthographicSize(10);
    camera->SetFocus(50);
    auto* rain = Copy<Precipitation>("Prefabs/Effects/Rain");
    // The second place is 500 m away, and the rain has a single frame to get there.
    for (const Vector3 place : {Vector3(0, 0, 0), Vector3(500, 0, 0)}) {
        camera->GetTransform().SetPosition(place);
        Step();
        // Six corners are two triangles, and there are 500 such pairs wherever the camera stands.
        EXPECT_EQ(rain->Corners().size(), 500u * 6);
        EXPECT_TRUE(rain->IsVisible());
        EXPECT_NEAR(rain->GetBounds().center.x, place.x, 2);
    }
    rain->SetAmount(0);
    Step();
    EXPECT_TRUE(rain->Corners().empty());
}

}  // namespace
