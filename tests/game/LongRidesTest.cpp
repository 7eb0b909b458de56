#include <gmock/gmock.h>

#include <algorithm>
#include <chrono>
#include <thread>
#include <vector>

#include "GameTest.h"
#include "HeldMemory.h"
#include "RandomPlayer.h"
#include "app/loading/LoadingService.h"
#include "app/online/FakeServer.h"
#include "app/online/OnlineTest.h"
#include "app/profile/Profile.h"
#include "app/start/Wiring.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "core/storage/SaveLoader.h"
#include "economy/wallet/Wealth.h"
#include "engine/math/Random.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Console.h"
#include "ride/GameMode.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/menu/MainMenuWindow.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {
namespace {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

/// The whole game from the start of the program, played by chance, ride after ride. The parameter says whether the
/// player has learned to steer before.
class LongRidesTest : public GameTest, public testing::WithParamInterface<bool> {
protected:
    LongRidesTest() {
        server.SetAnswer("", 404);
        PointSettingsTo(server.Port());
        Random::Shared() = Random(5);
        Physics::SetLayers(LayerTable());
        Wiring::Connect();
        if (GetParam()) {
            Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
            Score::Total().SetStats(ScoreType::Die, 1);
        }
        listening.Add(Console::Written().Subscribe([](const Console::Message& message) {
            EXPECT_THAT(message.type, testing::AnyOf(LogType::Log, LogType::Warning)) << message.text << message.trace;
        }));
        listening.Add(GameMode::OnGameModeStarted().Subscribe([this](GameMode& mode) { OnRideStarted(mode); }));
        listening.Add(Score::OnIncreasedAtPosition().Subscribe(
            [this](Vector3, const ScoreType&, std::uint32_t amount) { ridePoints += amount; }));
        listening.Add(Scenes::Unloaded().Subscribe([this](int index) {
            if (index == Literals::SCENE::SURVIVAL.index) OnRideLeft();
        }));
        Scenes::Load(0);
    }
    ~LongRidesTest() override {
        listening.Dispose();
        Scenes::CloseAll();
    }

    void OnRideStarted(GameMode& mode) {
        ++rides;
        isOver = false;
        framesInRide = 0;
        sawPolice = false;
        isLearning = Tutorial::Flags::Show::HandlingHint();
        secondsToWreck = 5 + random.Below(60);
        mode.OnGameOver().Subscribe([this] { isOver = true; }).KeepForever();
    }

    /// Whoever goes home in the middle of a ride loses what it has brought.
    void OnRideLeft() {
        if (std::exchange(isOver, false)) {
            ++finished;
            points += ridePoints;
        }
        ridePoints = 0;
        EXPECT_EQ(Score::GetTotal(ScoreType::VrumblePoints), points) << "ride " << rides;
        EXPECT_EQ(SavedPoints(), points) << "ride " << rides;
    }

    /// The first number of that name in the file is the total.
    static std::int64_t SavedPoints() {
        const std::string text = SaveLoader::LoadText(Score::kFileName);
        const std::string name = '"' + ScoreType::VrumblePoints.FullName() + "\":";
        const std::size_t place = text.find(name);
        return place == std::string::npos ? 0 : std::stoll(text.substr(place + name.size()));
    }

    void PlayFrame() {
        player.Act();
        Step();
        if (Scenes::FindFirst<LoadingService>()) {  // the connection is checked in real time
            std::this_thread::sleep_for(std::chrono::microseconds(50));
        } else if (auto* menu = Scenes::FindFirst<MainMenuWindow>()) {
            menu->Play();
        }
        if (GameMode::IsPlaying()) WatchRide();
    }

    void WatchRide() {
        ASSERT_LT(++framesInRide, 10 * 60 * 60) << "ride " << rides << " doesn't end";
        VehicleController* car = VehicleRegistry::CurrentPlayer();
        if (!CarExtensions::IsInGame(car)) return;
        sawPolice |= !VehicleRegistry::GetGroup(CarGroup::Cop).empty();
        ASSERT_TRUE(isLearning || sawPolice || car->Lifetime() < 20) << "no police in ride " << rides;
        if (GameMode::TimeSinceStart() > secondsToWreck) {
            secondsToWreck += 10;
            car->Crash(DamageSource::FromName("test"));
        }
    }

    FakeServer server;
    DisposableSet listening;
    Random random{7};
    RandomPlayer player{11};

    int rides = 0, finished = 0;
    bool isOver = false;
    int framesInRide = 0;
    bool sawPolice = false;
    bool isLearning = false;
    double secondsToWreck = 0;
    std::int64_t points = 0, ridePoints = 0;
};

INSTANTIATE_TEST_SUITE_P(, LongRidesTest, testing::Bool());

TEST_P(LongRidesTest, FollowEachOtherWithoutEnd) {
    const int firstMission = MissionController::CurrentMission().Number();
    LoadAllResources();
    std::vector<double> memory;  // after each hundred rides
    while (rides < 500 && !HasFailure()) {
        const int before = rides;
        PlayFrame();
        if (rides == before) continue;
        Wealth::Total().GetFuel().SetDefaultValue();
        server.TakeQuestions();  // or they would fill the memory
        if (rides % 100 != 0) continue;
        memory.push_back(HeldMemory());
        std::printf("%d rides, %d to the end, mission %d, %.2f MB\n", rides, finished,
                    MissionController::CurrentMission().Number(), memory.back() / 1e6);
    }
    EXPECT_GT(finished, 300);
    EXPECT_GT(MissionController::CurrentMission().Number(), firstMission);
    ASSERT_EQ(memory.size(), 5u);
    // A leak shows in every hundred. The worst one is left out: a table may double in it, or a car that was won be
    // photographed. Half a megabyte is the difference between a small and a large district.
    double worst = 0;
    for (std::size_t i = 1; i < memory.size(); ++i) worst = std::max(worst, memory[i] - memory[i - 1]);
    EXPECT_LT((memory.back() - memory.front() - worst) / 300, 2000) << "bytes for each ride";
}

}  // namespace
}  // namespace Vrumble
