/*
 * Drives a car along the roads of the shipped district for two minutes and counts the corners of
 * the picture that look at ground without a sector. The constructor sets up the generator, the
 * camera and a bare body as the car. In each frame Steer picks the heading, the body gets its
 * velocity, Step runs the game, a long enough move is reported through PlayerMoved, and CountGaps
 * looks at the result.
 */
#include <cmath>

#include "GameTest.h"
#include "engine/assets/Assets.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/camera/CameraScript.h"
#include "world/map/InfMapGeneratingProcessor.h"
#include "world/map/MapGenerator.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

/// In the first location as it is shipped, seen by the camera of the ride. The parameter is the screen's width.
class DistrictViewTest : public GameTest, public ::testing::WithParamInterface<int> {
protected:
    DistrictViewTest() {
        Display::SetSize(GetParam(), 720);
        SceneObject::Create("Generator")->Add<MapGenerator>();
        rig = Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/Camera"))->Get<CameraScript>();
        // The generator sets itself up in this step; the spawn position below depends on it.
        Step();
        body = SceneObject::Create("car")->Add<Body>();
        // The body is moved by its velocity alone and has to keep its height.
        body->SetUsesGravity(false);
        body->GetTransform().SetPosition(MapGenerator::SpawnPosition());
        // The camera asks for the speed as a share of the top speed: 17.5 m/s gives 0.5.
        rig->SetTarget(*body, [this] { return speed / TopSpeed; });
    }

    /// Straight on while the road does, then to one side.
    void Steer() {
        // Decides once in a cell, and not before its middle is reached: while the car is short of
        // it, the offset points against the heading and the product is negative.
        const Cell here = Map::Position2Cell(body->GetTransform().Position());
        const Vector3 middle = Map::Cell2Position(here);
        if (here == turnedAt || Dot(body->GetTransform().Position() - middle, CellExtensions::Position(heading)) < 0)
            return;
        turnedAt = here;
        // The order is the preference: turning back comes last and so happens only in a dead end.
        for (const Cell way : {heading, heading.TurnClockwise(), heading.TurnAnticlockwise(), heading.Reverse()}) {
            if (!Roadmap::Current()->IsRoad(here + way)) continue;
            if (way != heading) {
                // The car has gone a little past the middle by now. Putting it back keeps it on
                // the centre line of the road it turns into.
                body->GetTransform().SetPosition(middle);
                speed = TopSpeed / 2;
            }
            heading = way;
            return;
        }
    }

    static const InfMapGeneratingProcessor& District() {
        // The cast to a reference throws if the first location has another kind of processor.
        return dynamic_cast<InfMapGeneratingProcessor&>(*MapGenerator::Instance()->Processor());
    }
    /// Of the picture's corners, those where no sector stands.
    int CountGaps() const {
        int gaps = 0;
        for (const float x : {0.f, 1.f}) {
            for (const float y : {0.f, 1.f}) {
                const Vector3 from = rig->Cam()->FromViewport({x, y, 0}), to = rig->Cam()->FromViewport({x, y, 100});
                // The share of the way at which the ray reaches height 0: from 30 down to -70 it
                // is 30 / 100 = 0.3.
                const Vector3 ground = Lerp(from, to, from.y / (from.y - to.y));
                gaps += !District().HasSectorAt(Map::Position2Cell(ground));
            }
        }
        return gaps;
    }

    static constexpr float TopSpeed = 35;  // m/s
    CameraScript* rig;
    Body* body;
    float speed = 0;
    Cell heading = Cell::AllDirections[0];
    Cell turnedAt;
};
// With a height of 720 these are a picture narrower than a square, one of 16:9 and a still wider
// one.
INSTANTIATE_TEST_SUITE_P(, DistrictViewTest, ::testing::Values(640, 1280, 1600));

TEST_P(DistrictViewTest, PlayerNeverSeesWhereTheDistrictEnds) {
    Vector3 told = body->GetTransform().Position();
    // Reporting the place where the car already stands must not make the district grow beyond its
    // 5 by 5 sectors.
    VehicleMessages::PlayerMoved().Raise(told);
    Step(60);
    EXPECT_EQ(District().SectorCount(), 25) << "a standing car needs no more";

    int gaps = 0;
    for (int frame = 0; frame < 60 * 120; ++frame) {
        // Adds 0.2 m/s a frame, so the top speed is reached after 175 frames from standing and
        // about 88 after a turn.
        speed = std::min(TopSpeed, speed + 12.f / 60);
        Steer();
        // The velocity below is taken from the forward direction, so the body has to be turned
        // first.
        body->GetTransform().SetForward(CellExtensions::Position(heading));
        body->SetVelocity(body->GetTransform().Forward() * speed);
        Step();
        const Vector3 position = body->GetTransform().Position();
        // The district hears of the car only after more than a sector's length since the last
        // report, so the margin around the picture has to cover that delay too.
        if ((position - told).Length() > float(Map::SectorSize()))
            VehicleMessages::PlayerMoved().Raise(told = position);
        gaps += CountGaps();
    }
    EXPECT_EQ(gaps, 0);
}

}  // namespace
}  // namespace Vrumble
