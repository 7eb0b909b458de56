#include <benchmark/benchmark.h>

#include <array>
#include <cmath>
#include <filesystem>
#include <string>
#include <vector>

#include "app/performance/Performancer.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "carlogic/CarExtensions.h"
#include "carlogic/TouchInput.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Painter.h"
#include "engine/math/Random.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Files.h"
#include "engine/platform/Window.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "ride/GameService.h"
#include "ride/police/EnemySpawner.h"
#include "scoring/missions/MissionSettings.h"
#include "vehicles/VehicleController.h"
#include "vehicles/assets/ArcadeCopAsset.h"
#include "vehicles/driving/Rider.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/roadmap/Roadmap.h"

// A ride with seven police cars through the first location, whose sectors come and go around the player.

using namespace Vrumble;

namespace {

constexpr float StepSeconds = 1.f / 60;
constexpr int PoliceCars = 7;

/// Plays on and on: follows the streets, with a turn here and there.
class StreetPlayer final : public IInput {
public:
    /// Metres to the right of the middle of the street.
    explicit StreetPlayer(float aside) : aside(aside) {}

    void Think(const VehicleController& car) {
        const Transform& place = car.GetTransform();
        const Cell here = Map::Position2Cell(place.Position());
        if (here == next || (here - next).AbsSum() > 2) {
            std::vector<Cell> ways;
            for (const Cell way : {heading, heading, heading.TurnClockwise(), heading.TurnAnticlockwise()})
                if (Roadmap::Current()->IsRoad(here + way)) ways.push_back(way);
            heading = ways.empty() ? heading.Reverse() : ways[std::size_t(Random::Shared().Below(int(ways.size())))];
            next = here + heading;
        }
        standing = car.PhysicalModel()->GetSpeed() < 1.5f ? standing + 1 : 0;
        if (backing > 0) --backing;
        if (standing > 40) backing = 50, standing = 0;

        const Cell right = heading.TurnClockwise();
        const Vector3 goal = Map::Cell2Position(next) + Vector3(float(right.col), 0, float(right.row)) * aside;
        const Vector3 way = place.DirectionToLocal(goal - place.Position());
        const float angle = std::atan2(way.x, way.z);
        steer = std::abs(angle) < 0.1f ? 0.f : angle > 0 ? 1.f : -1.f;
    }

    const char* InputName() const override { return "benchmark"; }
    bool IsDoubleSideTouch() const override { return backing > 0; }
    float GetMainAxis() const override { return steer; }

private:
    const float aside;
    Cell heading = Cell::DirNorth, next{1000, 1000};
    float steer = 0;
    int standing = 0, backing = 0;  ///< frames
};

/// The game's own ride, with a player whom nothing can wreck.
class Ride {
public:
    explicit Ride(float aside) : input(aside) {
        Files::SetDataFolder(folder);
        Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
        MissionSettings::Current().missions.assign(1, {.quests = {{"Survive", 30'000}}});
        Random::Shared() = Random(1);
        Physics::SetLayers(LayerTable());
        TouchInput::OverrideInput(input);
        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        Frame::Run(StepSeconds);
        auto& game = *Scenes::FindFirst<GameService>();
        game.OnGoClicked();
        player = game.CurrentCar();
        player->Hull().IncreaseArmor(1e6f);
        Scenes::FindFirst<EnemySpawner>()->StopSpawning();
        for (int i = 0; i < 300; ++i) Step();
    }
    ~Ride() {
        TouchInput::OverrideWithDefault();
        Scenes::CloseAll();
        Physics::SetLayers({});
        std::filesystem::remove_all(folder);
    }

    void Step() {
        input.Think(*player);
        for (std::size_t i = 0; i < police.size(); ++i) {
            const Vector3 middle = player->GetTransform().Position();
            if (CarExtensions::IsInGame(police[i]) &&
                Distance(police[i]->GetTransform().Position(), middle) < FurthestPolice)
                continue;
            if (police[i]) Destroy(&police[i]->Owner());
            police[i] = &CallPolice(middle, Models[i % std::size(Models)]);
        }
        Frame::Run(StepSeconds);
    }

private:
    static constexpr float FurthestPolice = 35;  // m
    static constexpr const char* Models[] = {"Patrol", "Interceptor", "Bulwark"};

    static VehicleController& CallPolice(Vector3 player, const std::string& model) {
        const auto& asset = *Assets::Load<ArcadeCopAsset>("Cars/Police/" + model);
        const Vector3 way = Quaternion::Euler(0, Random::Shared().Real(0, 360), 0) * Vector3(0, 0, 25);
        const Cell road = Roadmap::Current()->GetNearestRoad(player + way);
        VehicleController& car = asset.CreateVehicle({.place = Map::Cell2Position(road) + Vector3(0, 0.5f, 0)});
        VehicleRegistry::TryRegisterVehicle(car, CarGroup::Cop);
        Rider::CreateAIRider(car, *asset.CopMetadata()->demeanor);
        car.Launch();
        return car;
    }

    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "vrumble-benchmark";
    StreetPlayer input;
    Handle<VehicleController> player;
    std::array<Handle<VehicleController>, PoliceCars> police;
};

void RidesUnseen(benchmark::State& state, float aside) {
    Ride ride(aside);
    for (auto _ : state) ride.Step();
    state.counters["x real time"] =
        benchmark::Counter(double(state.iterations()) * StepSeconds, benchmark::Counter::kIsRate);
}
BENCHMARK_CAPTURE(RidesUnseen, streets, 0)->Iterations(60 * 120)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(RidesUnseen, sidewalks, 5.5f)->Iterations(60 * 120)->Unit(benchmark::kMicrosecond);

void RidesInAWindow(benchmark::State& state) {
    static const Window* window = new Window("Benchmark", 1280, 720);
    benchmark::DoNotOptimize(window);
    Performancer::Hold(true);  // it would draw fewer pixels to keep the frame rate
    Ride ride(0);
    for (auto _ : state) ride.Step();
    state.counters["frames a second"] = benchmark::Counter(double(state.iterations()), benchmark::Counter::kIsRate);
    state.counters["triangles"] = Painter::LastFrame().triangles;
    state.counters["calls"] = Painter::LastFrame().drawCalls;
}
BENCHMARK(RidesInAWindow)->Iterations(1200)->Unit(benchmark::kMillisecond)->UseRealTime()->MeasureProcessCPUTime();

}  // namespace
