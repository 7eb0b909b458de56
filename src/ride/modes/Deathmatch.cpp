/*
 * Runs a match in which the player and simulated opponents share one rating. Entry builds the
 * rating, then the opponents, and lets some match time pass for them before play starts. The
 * player's car joins at the start or, when it is assigned during play, at once. Rating and
 * opponents tell each other of newcomers and leaders through the events held in `subscriptions`.
 * Without usable opponents `fakerManager` stays null and the ride goes on with the player alone.
 */
#include "ride/modes/Deathmatch.h"

#include <string>

#include "engine/math/Random.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ride/deathmatch/DeathmatchLog.h"
#include "ride/deathmatch/opponents/FakerManager.h"
#include "ride/deathmatch/placing/PositionCheckers.h"
#include "ride/deathmatch/placing/TransformPositionsHolder.h"
#include "ride/deathmatch/settings/FakerSettings.h"
#include "scoring/bots/FakePlayersService.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/VehicleController.h"
#include "world/map/IMapGeneratingProcessor.h"
#include "world/map/IPositionBunchProvider.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {

DEFINE_TYPE(Deathmatch, BASES(GameMode) FIELDS(positionsHolder, layerMask, sphereRadius, ratingStats))

Deathmatch::Deathmatch() = default;
// Defined here because the header only declares `FakerManager` and `FakerPlacer`, and the
// `unique_ptr` needs the whole type to delete its object.
Deathmatch::~Deathmatch() = default;

void Deathmatch::Entry() {
    // Has to stand before the opponents do, as their appearance is written into it.
    rating.emplace(ratingStats);
    InitFakers();
}

void Deathmatch::InitFakers() {
    constexpr int ShortestPast = 60, LongestPast = 300;  // seconds
    const auto& settings = Deathmatching::FakerSettings::Current();
    if (const std::string fault = settings.FindFault(); !fault.empty()) return Console::Error(fault);
    // If the construction throws, nothing is assigned, which the null check below relies on.
    Guarded([&] {
        fakerManager = std::make_unique<Deathmatching::FakerManager>(settings, FakePlayersService::Instance().Names());
    });
    if (!fakerManager) return;

    // Subscribed before the simulation, so that opponents who appear in the simulated time are in
    // the table as well.
    subscriptions.Add(
        fakerManager->FakerAppeared().Subscribe([this](const auto& args) { rating->OnContestantAppears(args); }));
    fakerManager->SimulateTime(float(Random::Shared().Integer(ShortestPast, LongestPast)));
    // Comes after the simulation, so changes of leader during it don't reach the manager;
    // `CreateAndInitPlacer` passes on the leader of that moment.
    subscriptions.Add(
        rating->LeaderChanged().Subscribe([this](const auto& leader) { fakerManager->OnLeaderChanged(leader); }));
}

void Deathmatch::OnStart() {
    RegisterPlayer();
    if (fakerManager) fakerManager->StartWork();
    subscriptions.Add(ScoreSystem::Score::OnScoreIncreased().Subscribe([this](const ScoreSystem::ScoreType& type) {
        // Score types are told apart by address, not by value.
        if (&type == &ScoreSystem::ScoreType::VrumblePoints) rating->SetPlayerScore();
    }));
}

void Deathmatch::OnPlayerAssigned() {
    // A car that is assigned before play is left to `OnStart`.
    if (IsPlaying()) RegisterPlayer();
}

void Deathmatch::RegisterPlayer() {
    VehicleController* car = CurrentPlayer();
    if (!car) return;
    rating->OnPlayerAppears(*car);
    if (fakerManager) CreateAndInitPlacer(car->GetTransform());
}

// The caller makes sure that `fakerManager` isn't null.
void Deathmatch::CreateAndInitPlacer(Transform& target) {
    using namespace Deathmatching;
    constexpr float ViewMargin = 4;  // m
    const MapGenerator* map = MapGenerator::Instance();
    IPositionBunchProvider* area = map && map->Processor() ? map->Processor()->GetPositionBunchProvider() : nullptr;
    // The map's own positions come first. The template is instantiated only when the map has none,
    // and with neither the source is null. The reachability check below gets `area`, which stays
    // null when the template steps in.
    IPositionBunchProvider* source = area || !positionsHolder ? area : Instantiate(*positionsHolder);

    const auto checker = std::make_shared<ComplexPositionChecker>(std::vector<std::shared_ptr<const IPositionChecker>>{
        std::make_shared<VisibilityPositionChecker>(ViewMargin),
        std::make_shared<PhysicsSpherePositionChecker>(sphereRadius, layerMask),
        std::make_shared<ReachablePositionChecker>(&target, area)});
    // Kept in `placers` too, so that `StopFakers` also reaches the placers of earlier cars.
    fakerManager->InitPlacer(
        placers.emplace_back(std::make_shared<EnemyPlacing::FakerPlacer>(target, source, checker)));
    fakerManager->OnLeaderChanged(rating->CurrentLeaderWithCar());
}

// Runs at the game over and again at the exit, on the same objects, so `Dispose` has to bear a
// second call.
void Deathmatch::StopFakers() {
    if (fakerManager) fakerManager->Dispose();
    for (const auto& placer : placers) placer->Dispose();
}

void Deathmatch::GameOver() {
    StopFakers();
    GameMode::GameOver();
}

void Deathmatch::Exit() {
    // First, so that nothing raised while the opponents stop gets to the rating.
    subscriptions.Dispose();
    StopFakers();
    Deathmatching::DeathmatchLog::Release();
    GameMode::Exit();
}

}  // namespace Vrumble
