/*
 * Checks that weather sets up its shared state at the right time and takes it back again. The
 * first test follows one dispatcher from Init, through the arrival of a camera, to its
 * destruction, and reads the global wetness and the current atmosphere on the way. The second lets
 * one dispatcher furnish sector after sector and counts what is still active once each is gone.
 */
#include "GameTest.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Atmosphere.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MaterialValues.h"
#include "engine/scene/SceneObject.h"
#include "world/camera/CameraScript.h"
#include "world/lights/SceneLightProvider.h"
#include "world/map/Map.h"
#include "world/map/Sector.h"
#include "world/weather/Weather.h"
#include "world/weather/WeatherDispatcher.h"

using namespace Vrumble;

namespace {

class WeatherTest : public GameTest {
protected:
    WeatherTest() { Scenes::Create("Ride"); }

    static const WeatherData& Dusk() { return Assets::Load<Weather>("Weathers/Dusk")->Data(); }
    // A child that stays attached but is switched off does not count.
    static int ActiveChildren(const Transform& parent) {
        return int(
            std::ranges::count_if(parent.Children(), [](Transform* child) { return child->Owner().IsActive(); }));
    }
};

TEST_F(WeatherTest, WaitsForTheCameraAndTakesEverythingBackWithItsScene) {
    SceneObject::Create("Sun")->Add<SceneLightProvider>();  // a designer has left its light out
    WeatherDispatcher& weather = WeatherDispatcher::Instance();
    weather.Init(Dusk());
    // Wetness is there at once, while the atmosphere below has to wait for a camera.
    EXPECT_GT(GlobalNumbers::Get("wetness"), 0);
    Step(3);
    EXPECT_FALSE(Atmosphere::Current());

    auto* camera = Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/Camera"));
    const std::size_t parts = camera->GetTransform().Children().size();
    Step(3);
    // Three steps ran with the camera there, yet it gained one child and not three.
    EXPECT_EQ(camera->GetTransform().Children().size(), parts + 1) << "once";
    ASSERT_TRUE(Atmosphere::Current());
    EXPECT_EQ(Atmosphere::Current()->night, 1);

    Destroy(&weather.Owner());
    Step();
    EXPECT_EQ(GlobalNumbers::Get("wetness"), 0);
    EXPECT_FALSE(WeatherDispatcher::Instance().HasWeather()) << "the next ride has its own";
}

TEST_F(WeatherTest, ThingsLieInTheirSectorUntilItGoes) {
    WeatherDispatcher& weather = WeatherDispatcher::Instance();
    weather.Init(Dusk());
    // The number of things varies between one and two, so a single round would show little. The
    // rounds share one dispatcher, so leftovers of an earlier sector would spoil the count.
    for (int round = 0; round < 20; ++round) {
        auto* sector = SceneObject::Create("sector")->Add<Sector>();
        sector->GetTransform().SetPosition({300, 0, -45});
        weather.OnSectorGenerated(*sector);
        const int count = ActiveChildren(weather.GetTransform());
        EXPECT_TRUE(count == 1 || count == 2) << count;
        for (const Transform* thing : weather.GetTransform().Children())
            EXPECT_EQ(Map::Position2Cell(thing->Position()), Map::Position2Cell({300, 0, -45}));
        sector->Degenerate();
        EXPECT_EQ(ActiveChildren(weather.GetTransform()), 0);
    }
}

}  // namespace
