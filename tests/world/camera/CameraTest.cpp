/*
 * Checks the ride camera by stepping time and reading where the rig stands and what its camera
 * shows. The rig comes from the game's own prefab and follows a plain body, while a callback tells
 * it the speed. Projecting points at the moment of drawing shows whether the picture moves evenly.
 */
#include <algorithm>

#include "GameTest.h"
#include "core/commands/GlobalCommands.h"
#include "core/graphics/RideCamera.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "world/camera/CameraScript.h"

using namespace Vrumble;

namespace {

class CameraTest : public GameTest {
protected:
    CameraTest() {
        Scenes::Create("Ride");
        rig = Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/Camera"))->Get<CameraScript>();
        body = SceneObject::Create("car")->Add<Body>();
        // Keeps physics from moving the car, so it stays where a test puts it.
        body->SetKinematic(true);
    }

    float Yaw() const { return rig->GetTransform().Rotation().EulerAngles().y; }

    CameraScript* rig;
    Body* body;
    float speed = 0;
};

TEST_F(CameraTest, ShowsMoreOfTheWorldAndTurnsBehindTheCarTheFasterItIs) {
    body->GetTransform().SetPositionAndRotation({100, 3, 50}, Quaternion::Euler(0, 90, 0));
    rig->SetTarget(*body, [this] { return speed; });
    // The rig jumps to its new target at once, before a step, and still has the car's height.
    // Following then brings it down to the ground.
    EXPECT_EQ(rig->GetTransform().Position(), Vector3(100, 3, 50));
    const float atRest = rig->Cam()->OrthographicSize();
    const float yaw = Yaw();
    StepSeconds(1);
    EXPECT_NEAR(rig->GetTransform().Position().y, 0, 1e-3f) << "it stays on the ground";
    EXPECT_NEAR(Yaw(), yaw, 0.1f) << "a standing car doesn't turn it";

    speed = 1;
    StepSeconds(8);
    EXPECT_NEAR(rig->Cam()->OrthographicSize(), rig->CalcTargetOrthSize(1), 0.1f);
    EXPECT_GT(rig->Cam()->OrthographicSize(), atRest + 3);
    // At full speed the rig's yaw settles 50 degrees short of the car's heading of 90.
    EXPECT_NEAR(Yaw(), 90 - 50, 1);

    rig->SetRotatable(false);
    // Turning the rotation off brings the first yaw back without a step.
    EXPECT_NEAR(Yaw(), yaw, 0.1f);
}

TEST_F(CameraTest, ShowsAsMuchToTheSidesInANarrowWindow) {
    const auto width = [&](int screenWidth, int screenHeight) {
        Display::SetSize(screenWidth, screenHeight);
        return Distance(rig->Cam()->FromViewport({0, 0.5f, 60}), rig->Cam()->FromViewport({1, 0.5f, 60}));
    };
    // The shown width is the height times the aspect ratio, so at 0.6 the camera must show more
    // height to match the width at 1.33.
    EXPECT_NEAR(width(600, 1000), width(1280, 960), 0.1f);
    EXPECT_GT(width(1280, 720), width(1280, 960) + 1);
}

/// The largest distance of a drawn point from the place that it would have if it moved evenly.
class Shaking {
public:
    void Add(Vector3 pixel) { seen.push_back({float(Time::Now() - begin), pixel}); }
    // Draws a straight line in time from the first sample to the last and takes the largest
    // distance from it. It needs samples from at least two different times.
    float Pixels() const {
        const auto& [firstTime, first] = seen.front();
        const auto& [lastTime, last] = seen.back();
        float most = 0;
        for (const auto& [time, pixel] : seen)
            most = std::max(most, Distance(pixel, Lerp(first, last, (time - firstTime) / (lastTime - firstTime))));
        return most;
    }

private:
    double begin = Time::Now();
    std::vector<std::pair<float, Vector3>> seen;
};

TEST_F(CameraTest, CarAndStreetMoveEvenlyAtEveryFrameRate) {
    body->SetKinematic(false);
    body->SetUsesGravity(false);
    body->SetVelocity({0, 0, 25});
    rig->SetTarget(*body, [] { return 0.8f; });
    StepSeconds(4);
    for (const auto& [rate, unevenness] : {std::pair(45, 0.), {55, 0.}, {75, 0.}, {144, 0.}, {60, 0.1}}) {
        SCOPED_TRACE(std::to_string(rate) + " pictures a second");
        const auto play = [&, rate = rate, unevenness = unevenness] {
            // With unevenness 0.1 at 60 a second, frames last 0.9, 1 and 1.1 sixtieths in turn.
            // Their sum is still one second.
            for (int i = 0; i < rate; ++i) Step(1, (1 + (i % 3 - 1) * unevenness) / rate);
        };
        // The first second lets the rig settle at this frame rate and isn't measured.
        play();
        Shaking car, street;
        // A fixed point on the street, which moves in the picture only because the camera does.
        const Vector3 mark = body->GetTransform().Position();
        const Disposable watching = Frame::At(Phase::Draw).Subscribe([&] {
            const auto pixel = [&](Vector3 point) {
                const Vector3 seen = rig->Cam()->ToViewport(point);
                return Vector3(seen.x * 1280, seen.y * 720, 0);
            };
            car.Add(pixel(body->GetTransform().Position()));
            street.Add(pixel(mark));
        });
        play();
        // The callback refers to locals of this loop, so it must end with them.
        watching.Dispose();
        EXPECT_LT(car.Pixels(), 0.75f);
        EXPECT_LT(street.Pixels(), 0.75f);
    }
}

TEST_F(CameraTest, IsGoneWithItsScene) {
    EXPECT_EQ(RideCamera::Current(), rig->Cam());
    EXPECT_TRUE(GlobalCommands::ShakeCamera().HasExecutor());
    Destroy(&rig->Owner());
    Step();
    EXPECT_FALSE(CameraScript::Instance());
    EXPECT_FALSE(RideCamera::Current());
    EXPECT_FALSE(GlobalCommands::ShakeCamera().HasExecutor());
}

}  // namespace
