/*
 * Measures how fast the game steps through a ride, without a window and with one, and how long a
 * deathmatch takes to simulate its past. A Ride sets global state (profile, settings, random
 * numbers, physics layers), loads the scene, presses go and warms up in its constructor; the ride
 * benchmarks then time only Step. Each Step lets the thumbs think, replaces lost hunters, rearms
 * cars if asked, and then runs one frame. Since that state is global, one Ride must be gone before
 * the next begins.
 */
#include <benchmark/benchmark.h>

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "NumberFromEnvironment.h"
#include "Thumbs.h"
#include "app/performance/Performancer.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "carlogic/Rider.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "combat/weapons/shooting/ShooterAsset.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/graphics/Painter.h"
#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Window.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Frame.h"
#include "ride/GamemodeSettings.h"
#include "ride/deathmatch/opponents/FakerManager.h"
#include "ride/deathmatch/settings/FakerSettings.h"
#include "ride/flow/GameService.h"
#include "ride/modes/Deathmatch.h"
#include "ride/modes/Zombie.h"
#include "ride/police/CopAIMetadata.h"
#include "ride/police/EnemySpawner.h"
#include "scoring/bots/FakePlayersService.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/tutorial/Tutorial.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/VehicleAsset.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/roadmap/Roadmap.h"

// A ride with seven police cars, or thirty zombies, through the first location, whose sectors come and go around the
// player.

using namespace Vrumble;

namespace {

constexpr float StepSeconds = 1.f / 60;
constexpr std::size_t PoliceCars = 7;
constexpr std::size_t ZombieCrowd = 30;

/// With `ArmedPolice` every car, the player's too, has a gun that fires by itself and is replaced when it is empty.
/// With `Opponents` it is a deathmatch, whose opponents come on top of the police.
enum class Hunters { Police, ArmedPolice, Zombies, Opponents };

/// The game's own ride, with a player whom nothing can wreck and who drives so many metres to the right of the middle
/// of the street.
class Ride {
public:
    // Order matters here: profile, mission and mode are set before the scene loads, so that it
    // starts with them, and the shared random numbers are seeded before anything in the ride draws
    // from them.
    Ride(float aside, Hunters hunters)
        : thumbs(aside),
          isArmed(hunters == Hunters::ArmedPolice),
          police(hunters == Hunters::Zombies ? ZombieCrowd : PoliceCars) {
        Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
        // Replaces all missions with a single one of one quest, so that every ride is played under
        // the same mission.
        MissionSettings::Current().missions.assign(1, {.quests = {{"Survive", 30'000}}});
        if (hunters == Hunters::Zombies) Profile::SetCurrentGamemode(*GamemodeSettings::Current().Find<Zombie>());
        if (hunters == Hunters::Opponents) Profile::SetCurrentGamemode(*GamemodeSettings::Current().Find<Deathmatch>());
        Tutorial::Flags::Show::SetPowerupTip(false);
        Tutorial::Flags::Show::SetWeaponTip(false);
        // One route costs a fifth more or less than another, and any difference between two rides changes their routes.
        // So compare the means of several, which RIDE_SEED chooses.
        Random::Shared() = Random(std::uint64_t(NumberFromEnvironment("RIDE_SEED", 1)));
        Physics::SetLayers(LayerTable());
        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        // One frame follows the load before the service is looked up. The result is used
        // unchecked, so the scene has to hold a GameService by then.
        Frame::Run(StepSeconds);
        auto& game = *Scenes::FindFirst<GameService>();
        game.OnGoClicked();
        player = game.CurrentCar();
        player->Hull().IncreaseArmor(1e6f);
        // Step keeps up the number of hunters itself, so the game's own spawner must not add more.
        Scenes::FindFirst<EnemySpawner>()->StopSpawning();
        // 300 steps are five seconds of game time. The first of them fills every place in
        // `police`, whose handles start out empty.
        for (int i = 0; i < 300; ++i) Step();
    }
    // Clears scenes and layers for the next Ride; profile and mission settings stay as the
    // constructor left them.
    ~Ride() {
        Scenes::CloseAll();
        Physics::SetLayers({});
    }

    // Replacement comes before arming, because Arm needs a car in every place, and a place may
    // have been empty until then.
    void Step() {
        thumbs.Think();
        for (std::size_t i = 0; i < police.size(); ++i) {
            const Vector3 middle = player->GetTransform().Position();
            // A car stays only while it is in the game and nearer than 35 m. An empty handle has
            // to fail the first test, since the second reads the car's position.
            if (CarExtensions::IsInGame(police[i]) &&
                Distance(police[i]->GetTransform().Position(), middle) < FurthestPolice)
                continue;
            // A wreck or a car left behind still exists and has to go; an empty place has nothing
            // to destroy.
            if (police[i]) Destroy(&police[i]->Owner());
            police[i] = &CallPolice(middle, ModelOf(i));
        }
        if (isArmed) {
            Arm(*player);
            for (VehicleController* car : police) Arm(*car);
        }
        Frame::Run(StepSeconds);
    }

private:
    // The size of the crowd tells zombies from police, so PoliceCars must never equal ZombieCrowd.
    // Unarmed police take turns: of seven places, 0, 3 and 6 get Patrol, 1 and 4 Interceptor, 2
    // and 5 Bulwark.
    const char* ModelOf(std::size_t place) const {
        if (police.size() == ZombieCrowd) return "Zombies/Zombie";
        return isArmed ? "Police/Bulwark" : Models[place % std::size(Models)];  // the only one that can carry a gun
    }

    // Does nothing while the installer still lists a weapon. Guns go round in turn over all cars
    // together, the player first: in the first armed step the player gets the Minigun, place 0 the
    // Flamethrower, and place 4 the Minigun again.
    void Arm(VehicleController& car) {
        static constexpr const char* Guns[] = {"Minigun", "Flamethrower", "Cannon", "Rockets", "Grenades"};
        WeaponSystemInstaller& installer = *WeaponExtensions::TryGetWeaponSystem(car);
        if (!installer.InstalledWeapons().empty()) return;
        const std::string gun = Guns[nextGun++ % std::size(Guns)];
        const WeaponSystem::WeaponEntry entry{Assets::Load<WeaponSystem::WeaponAsset>("Weapons/" + gun),
                                              Assets::Load<WeaponSystem::ShooterAsset>("Weapons/Shooters/" + gun)};
        installer.SetAllowManualShooting(false);
        installer.ExcludeSelf();
        // Police aim at the player; the player's own car keeps the seeker it has.
        if (&car != player) installer.SetTargetSeeker(WeaponSystem::TargetSeeker::PlayerTargetSeeker());
        // A refused gun stops the run, because a car without one would make the ride look cheaper
        // than it is.
        if (!installer.TryInstallWeapon(entry, true)) throw InvalidOperationError(car.Name() + " takes no " + gun);
    }

    // Must stay above the 25 m at which CallPolice aims, or new cars could be replaced at once;
    // the nearest road may shift that distance.
    static constexpr float FurthestPolice = 35;  // m
    static constexpr const char* Models[] = {"Police/Patrol", "Police/Interceptor", "Police/Bulwark"};

    // Turns a 25 m vector by a random angle around the player and takes the road cell nearest to
    // its end, so hunters come from all sides but start on a road. The angle comes from the shared
    // generator, so RIDE_SEED decides it too.
    static VehicleController& CallPolice(Vector3 player, const std::string& model) {
        const auto& asset = *Assets::Load<VehicleAsset>("Cars/" + model);
        const Vector3 way = Quaternion::Euler(0, Random::Shared().Real(0, 360), 0) * Vector3(0, 0, 25);
        const Cell road = Roadmap::Current()->GetNearestRoad(player + way);
        VehicleController& car = asset.CreateVehicle({.place = Map::Cell2Position(road) + Vector3(0, 0.5f, 0)});
        VehicleRegistry::TryRegisterVehicle(car, CarGroup::Cop);
        RiderExtensions::CreateAIRider(car, *asset.CopMetadata()->demeanor);
        car.Launch();
        return car;
    }

    Thumbs thumbs;
    const bool isArmed;
    std::size_t nextGun = 0;
    Handle<VehicleController> player;
    std::vector<Handle<VehicleController>> police;  ///< or zombies; who is wrecked or left behind is replaced
};

// The counter is game time per CPU time: 7200 steps are 120 game seconds, so 12 seconds of work
// would give 10.
void RidesUnseen(benchmark::State& state, float aside, Hunters hunters) {
    Ride ride(aside, hunters);
    for (auto _ : state) ride.Step();
    state.counters["x real time"] =
        benchmark::Counter(double(state.iterations()) * StepSeconds, benchmark::Counter::kIsRate);
}
BENCHMARK_CAPTURE(RidesUnseen, streets, 0, Hunters::Police)->Iterations(60 * 120)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(RidesUnseen, sidewalks, 5.5f, Hunters::Police)->Iterations(60 * 120)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(RidesUnseen, armed, 0, Hunters::ArmedPolice)->Iterations(60 * 120)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(RidesUnseen, deathmatch, 0, Hunters::Opponents)->Iterations(60 * 120)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(RidesUnseen, zombies, 0, Hunters::Zombies)->Iterations(60 * 120)->Unit(benchmark::kMicrosecond);

/// The longest past that a deathmatch makes up while its scene loads.
void PreRunsADeathmatch(benchmark::State& state) {
    VehicleCatalogue::Store();  // the game has loaded its cars long before
    for (auto _ : state) {
        Deathmatching::FakerManager(Deathmatching::FakerSettings::Current(), FakePlayersService::Instance().Names())
            .SimulateTime(299);
        // Closing isn't part of the measurement, but each pass has to start without the scenes of
        // the one before.
        state.PauseTiming();
        Scenes::CloseAll();
        state.ResumeTiming();
    }
}
BENCHMARK(PreRunsADeathmatch)->Iterations(10)->Unit(benchmark::kMillisecond);

/// Switches the pickups and hazards of all sectors off, to compare with the ride that has them.
void HidePickupsAndHazards() {
    // This changes the loaded prefabs themselves, so it must run before a Ride makes sectors from
    // them. Only direct children named like a hazard prefab or "Pickup" are hidden, and one with a
    // Body of its own stays.
    std::set<std::string> names{"Pickup"};
    for (const SceneObject* hazard : Assets::LoadAll<SceneObject>("Prefabs/Hazards")) names.insert(hazard->Name());
    for (const SceneObject* sector : Assets::LoadAll<SceneObject>("Prefabs/Sectors/Downtown"))
        for (const Transform* child : sector->GetTransform().Children())
            if (names.contains(child->Name()) && !child->Get<Body>()) child->Owner().SetActive(false);
}

void RidesUnseenWithoutHazards(benchmark::State& state) {
    HidePickupsAndHazards();
    RidesUnseen(state, 0, Hunters::Police);
}
BENCHMARK(RidesUnseenWithoutHazards)->Iterations(60 * 120)->Unit(benchmark::kMicrosecond);

void RidesInAWindow(benchmark::State& state, Hunters hunters, int samples = 1) {
    // Static, so the benchmarks that follow share one window instead of opening their own.
    static FirstUse<Window> window("Benchmark", 1280, 720);
    Performancer::Hold(true);  // it would draw fewer pixels to keep the frame rate
    // Set for every run, so that the four samples of one don't carry over to the next.
    Painter::Quality().samples = samples;
    Ride ride(0, hunters);
    for (auto _ : state) ride.Step();
    state.counters["frames a second"] = benchmark::Counter(double(state.iterations()), benchmark::Counter::kIsRate);
    // Both counts are those of the last frame, not means over the run.
    state.counters["triangles"] = Painter::LastFrame().triangles;
    state.counters["calls"] = Painter::LastFrame().drawCalls;
}
void RidesInAWindowWithoutHazards(benchmark::State& state) {
    HidePickupsAndHazards();
    RidesInAWindow(state, Hunters::Police);
}
// 1200 frames are 20 seconds of game time. Real time includes any waiting for the screen, while
// the CPU time covers all threads of the process.
BENCHMARK(RidesInAWindowWithoutHazards)
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(RidesInAWindow, police, Hunters::Police)
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(RidesInAWindow, police_4_samples, Hunters::Police, 4)
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(RidesInAWindow, armed, Hunters::ArmedPolice)
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(RidesInAWindow, deathmatch, Hunters::Opponents)
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();
BENCHMARK_CAPTURE(RidesInAWindow, zombies, Hunters::Zombies)
    ->Iterations(1200)
    ->Unit(benchmark::kMillisecond)
    ->UseRealTime()
    ->MeasureProcessCPUTime();

}  // namespace
