/*
 * Sends police settings through the same bundle that the remote config reads, then runs a survival
 * ride on flat ground and notes when police cars appear. Each test that rides calls Receive before
 * StartRide, so that the spawner begins with the settings under test. WatchUntil then steps the
 * game and turns growth of the cop group into a list of ride times. The checks cover the
 * timetable, the limit on cars, which wrecks score, what a finished ride leaves behind and how
 * faulty settings are treated.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "SetFields.h"
#include "app/online/RemoteConfig.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/graphics/Light.h"
#include "engine/math/Random.h"
#include "engine/physics/PhysicsTest.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "ride/PlayerCar.h"
#include "ride/modes/Survival.h"
#include "ride/police/EnemySpawner.h"
#include "ride/police/EnemyTypeSettingsSuite.h"
#include "ride/police/Pursuit.h"
#include "scoring/sheets/Score.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/registry/VehicleMessages.h"
#include "vehicles/registry/VehicleRegistry.h"

using namespace Vrumble;
using ScoreSystem::Score;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

/// A ride on a wide empty ground, with the police that the server wants.
class EnemySpawnerTest : public PhysicsTest {
protected:
    EnemySpawnerTest() {
        Physics::SetLayers(LayerTable());
        // A fixed seed makes the spawn times the same in every run.
        Random::Shared() = Random(7);
    }

    // Takes one or more enemy records, joined by commas, and puts them into a complete set. The
    // curve is a straight line, as both slopes equal the fall from 1 to 0.5, and it is scaled by
    // maxValue: 8 s between cars at the start of the 60 s cycle, 4 s at its end.
    static std::string SetOf(const std::string& enemies, int preCreationValue = 0) {
        return R"({"timings": {"firstSpawnDelay": 5, "cycleTime": 60, "spawnInterval": {"maxValue": 8, "curve":
            {"keys": [{"time": 0, "value": 1, "outSlope": -0.5}, {"time": 1, "value": 0.5, "inSlope": -0.5}]}}},
            "enemies": [)" +
               enemies + R"(], "preCreationValue": )" + std::to_string(preCreationValue) + "}";
    }
    static std::string Patrols(int count) {
        return R"({"maxCount": )" + std::to_string(count) + R"(, "assetName": "patrol", "vrumbleReward": 100})";
    }

    /// Returns what the settings say about it.
    static std::string Receive(const ConfigContainers& containers) {
        const auto exported = RemoteConfig::PackToBundle(containers);
        const auto kept = Files::DataFolder() / "RemoteConfig/config.bundle";
        std::filesystem::create_directories(kept.parent_path());
        // Overwriting is needed because a test may receive settings twice, and the second copy
        // finds the first in place.
        std::filesystem::copy_file(exported, kept, std::filesystem::copy_options::overwrite_existing);
        RemoteConfig::RefreshBundle();
        return EnemyTypeSettingsSuite::Current().Actualize(&RemoteConfig::GetFromBundle).message;
    }

    void StartRide() {
        MakeGround(2000)->Owner().SetLayer(Literals::LAYER::Ground);
        player = &PlayerCar::CreatePlayer(Placement({0, 0.5f, 0}));
        VehicleMessages::RegisterPlayer(*player);
        // With this much armor, hits from the police don't end the ride while a test is still
        // watching.
        player->Hull().IncreaseArmor(100000);
        spawner = Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/Police"))->Get<EnemySpawner>();
        mode = Assets::Create<Survival>("Survival");
        mode->Init();
        mode->AssignPlayer(*player);
        mode->Start();
        spawner->Init(*player);
    }

    static std::vector<VehicleController*> Police() { return VehicleRegistry::GetGroup(CarGroup::Cop); }

    /// The times of the ride at which police have come, until the given one.
    std::vector<double> WatchUntil(double time) {
        std::vector<double> times;
        // Compares the group before and after each step, so two cars in one step give one time,
        // and a car that leaves as another comes goes unnoticed.
        while (GameMode::TimeSinceStart() < time) {
            const std::size_t before = Police().size();
            Step();
            if (Police().size() > before) times.push_back(GameMode::TimeSinceStart());
        }
        return times;
    }

    VehicleController* player = nullptr;
    EnemySpawner* spawner = nullptr;
    Survival* mode = nullptr;
};

}  // namespace

TEST_F(EnemySpawnerTest, PoliceComeMoreAndMoreOften) {
    Receive({{"enemies/tutorial", SetOf(Patrols(9))}});
    StartRide();
    // Cars can only appear on a step, so the times are allowed to be a few frames off.
    const auto at = [](double time) { return testing::DoubleNear(time, 0.06); };
    // Each interval is taken from the curve at the time the last one ended. After the first delay
    // of 5 s it is 8 * (1 - 0.5 * 5 / 60) = 7.667, which gives 12.667; from there 7.156 gives
    // 19.822, and 6.679 gives 26.501.
    EXPECT_THAT(WatchUntil(27), ElementsAre(at(12.667), at(19.822), at(26.501)));

    // The ride is at 27 s, so the next car may come at 35 s instead of about 32.7 s.
    EnemySpawner::SetNextAvailableSpawnTime(Time::Now() + 8);  // they would come after 6.2 s
    EXPECT_THAT(WatchUntil(36), ElementsAre(at(35)));

    // Stopping only keeps new cars from coming. Those already out stay until RemoveAll, and the
    // group is empty after the next step.
    spawner->StopSpawning();
    EXPECT_THAT(WatchUntil(50), ElementsAre());
    spawner->RemoveAll();
    Step();
    EXPECT_TRUE(Police().empty());
}

TEST_F(EnemySpawnerTest, ARemoteSetKeepsHowLongPoliceMayBeOutOfView) {
    EnemyTypeSettings& settings = EnemyTypeSettingsSuite::Current().GetActualSettings();
    // The bundle received next says nothing about this field, so its value has to survive the
    // update.
    SetFields(settings, R"({"maxOverScreenTime": 17})");
    Receive({{"enemies/tutorial", SetOf(Patrols(9))}});
    // Shows that the bundle really was applied; without this the next check would also pass if
    // nothing had been received.
    ASSERT_EQ(settings.GetConfigableData().enemies.at(0).maxCount, 9);
    EXPECT_EQ(settings.MaxOverScreenTime(), 17);
}

TEST_F(EnemySpawnerTest, BeginSendsACarAtOnceAndKeepsOneCycle) {
    Receive({{"enemies/tutorial", SetOf(Patrols(9))}});
    StartRide();
    spawner->Begin();
    EXPECT_EQ(Police().size(), 1u);
    // Counted from time 0 the interval is the full 8 s. A single entry up to 14 s also shows that
    // the usual first car at 12.667 s no longer comes on a timetable of its own.
    EXPECT_THAT(WatchUntil(14), ElementsAre(testing::DoubleNear(8, 0.06)));
    EXPECT_EQ(EnemyTypeSettingsSuite::Current().GetActualSettings().MaxTotalSimultaneouslyEnemies(), 9);
}

TEST_F(EnemySpawnerTest, OnlyWrecksInThePictureCount) {
    Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/Camera"));
    Receive({{"enemies/tutorial", SetOf(Patrols(1))}});
    StartRide();
    // The only patrol allowed comes at 12.667 s.
    WatchUntil(13);
    // Puts the car at an offset from the player and crashes it there. The light is looked for
    // before and after, as a wreck must lose its siren.
    const auto wreck = [this](Vector3 place) {
        VehicleController& car = *Police().at(0);
        car.TurnOff();
        car.GetTransform().SetPosition(player->GetTransform().Position() + place);
        Step(2);
        EXPECT_TRUE(car.Owner().GetInChildren<Light>()) << "the siren";
        car.Crash(DamageSource::FromName("test"));
        EXPECT_FALSE(car.Owner().GetInChildren<Light>());
        Step();
        return &car;
    };
    const auto kills = [] { return Score::CurrentGame().GetStats("kill.cop_car"); };

    // At 300 m the wreck is out of the picture and brings neither points nor a kill.
    Handle<VehicleController> first = wreck({0, 0, -300});
    EXPECT_EQ(Pursuit::Points(), 0);
    EXPECT_EQ(kills(), 0);
    // The next car was due at 19.822 s, but with a maxCount of 1 the wreck blocks it. By 27 s the
    // place is free again and one car has come.
    EXPECT_THAT(WatchUntil(22), ElementsAre()) << "the wreck still has the only place";
    EXPECT_FALSE(first == nullptr);
    EXPECT_EQ(WatchUntil(27).size(), 1u);

    wreck({6, 0, 0});
    EXPECT_EQ(Pursuit::Points(), 3);
    EXPECT_EQ(kills(), 1);
    // At least the 100 of the patrol's vrumbleReward.
    EXPECT_GE(Score::CurrentGame().VrumblePoints(), 100);
}

TEST_F(EnemySpawnerTest, CarsOfAnEndedRideTakeNobodysPlace) {
    // Two cars are the limit, and by 21 s both have come, at about 12.7 and 19.8 s. If cars of an
    // earlier ride were still counted, the second and third rides would see fewer.
    Receive({{"enemies/tutorial", SetOf(Patrols(2), 1)}});
    for (int ride = 0; ride < 3; ++ride) {
        SCOPED_TRACE(ride);
        StartRide();
        EXPECT_EQ(WatchUntil(21).size(), 2u);
        // The mode is created as an asset and not as part of a scene, so it is left and destroyed
        // on its own after the scenes. The step lets the unloading finish before the next
        // StartRide.
        for (Scene* scene : Scenes::Open()) Scenes::UnloadAsync(*scene);
        mode->Exit();
        DestroyNow(mode);
        Step();
    }
}

TEST_F(EnemySpawnerTest, TheServerChoosesThePolice) {
    std::string console;
    const Disposable listening = Console::Written().Subscribe([&](const Console::Message& m) { console += m.text; });
    const std::string unknown = R"({"maxCount": 3, "assetName": "Hovercraft", "vrumbleReward": 1})";
    // A maxTutorialMission of 0 makes the early set the one in use. The normal set has a number
    // where its timings belong, so only two of the three containers are applied.
    const std::string result =
        Receive({{"enemies/suite_numbers", R"({"maxTutorialMission": 0, "earlyGameMaxMission": 2})"},
                 {"enemies/early", SetOf(unknown + ", " + Patrols(2))},
                 {"enemies/normal", R"({"timings": 3})"}});
    EXPECT_EQ(result, "Actualized 2 configs in enemy types suite");
    // A car that the game doesn't know is reported by name, and the rest of its set still works.
    EXPECT_THAT(console, HasSubstr("Hovercraft"));
    StartRide();
    EXPECT_EQ(WatchUntil(21).size(), 2u);

    // What is exported can be received again, with all cars.
    console.clear();
    EXPECT_EQ(Receive(EnemyTypeSettingsSuite::Current().GetPackableContainers()),
              "Actualized 4 configs in enemy types suite");
    EXPECT_THAT(console, testing::Not(HasSubstr("no police car is called")))
        << "see enemyCarsMap in EnemyTypeSettingsSuite";
}
