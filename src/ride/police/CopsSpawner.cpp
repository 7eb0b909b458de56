/*
 * Puts police cars on the listed positions over several frames, and later gives them drivers and
 * starts them. A spawn run picks an asset for a position, builds the car and adds the pair to
 * `cops`; a launch walks that list and takes the cars whose engines are off. Spawning and
 * launching both begin by stopping the routines under way, so two runs don't fill the positions
 * side by side. Entries in `cops` can outlive their cars, which is why they are checked with
 * `IsInGame` before use.
 */
#include "ride/police/CopsSpawner.h"

#include <algorithm>

#include "app/ride/RideState.h"
#include "carlogic/Rider.h"
#include "carlogic/ai/SimpleTargetProvider.h"
#include "core/names/Literals.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "ride/police/ArcadeCopAsset.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(CopsSpawner,
            BASES(Component) FIELDS(copCarAssets, positions, spawnCycleType, cycledIndex, speedOffset, setIgnoreTag,
                                    achieveScore, respawnIgnoreCount) CALLS(SpawnCops, LaunchCops, DestroyAll))

namespace {

constexpr std::uint32_t ParkedCopPoints = 5;

}  // namespace

void CopsSpawner::OnCreate() {
    Own(RideState::ResultsShown().Subscribe([this] {
        // Stopped first, or a run that is still waiting for its next frame would add cars after
        // the clean-up.
        StopRoutines();
        for (VehicleController* car : LiveCops()) Destroy(&car->Owner());
    }));
}

// With enough variants for all iterations the mode doesn't matter, and the number is its own
// index. Otherwise the result stays within the list, and is 0 for an empty one.
int CopsSpawner::GetCycledIndex(int iterationNumber, int variantsCount, int iterationsCount) const {
    if (variantsCount >= iterationsCount) return iterationNumber;
    const int last = variantsCount - 1;
    if (last < 0) return 0;
    switch (spawnCycleType) {
        case CycleMode::First:
            return iterationNumber <= last ? iterationNumber : 0;
        case CycleMode::Last:
            return std::min(iterationNumber, last);
        case CycleMode::PinPong:  // the wave's crest lies behind the list
            // With 3 variants, iterations 0 to 6 give the wave 0 1 2 3 2 1 0. The cap turns the 3
            // into 2, so the indices are 0 1 2 2 2 1 0.
            return std::min(int(PingPong(float(iterationNumber), float(variantsCount))), last);
        case CycleMode::FromIndex:
            return std::clamp(cycledIndex, 0, last);
        case CycleMode::Repeat:
            break;
    }
    return iterationNumber % variantsCount;
}

std::vector<VehicleController*> CopsSpawner::LiveCops() const {
    std::vector<VehicleController*> cars;
    for (const Cop& cop : cops)
        if (CarExtensions::IsInGame(cop.car)) cars.push_back(cop.car);
    return cars;
}

void CopsSpawner::SpawnCops() {
    StopRoutines();
    Run(SpawnRun());
}

Routine CopsSpawner::SpawnRun() {
    if (copCarAssets.empty()) co_return;
    const int count = int(positions.size());
    // The live cars are counted once, at the start: with 2 alive and 5 positions, the run handles
    // indices 2, 3 and 4. A car wrecked during the run doesn't move the index.
    for (int i = respawnIgnoreCount ? 0 : int(LiveCops().size()); i < count; ++i) {
        const int kind = GetCycledIndex(i, int(copCarAssets.size()), count);
        Spawn(*copCarAssets[std::size_t(kind)], *positions[std::size_t(i)]);
        co_await NextFrame();
    }
}

void CopsSpawner::Spawn(ArcadeCopAsset& asset, const Transform& position) {
    VehicleController& car = asset.CreateVehicle({.place = {position.Position(), position.Rotation()}});
    // Colliders may sit on child objects, which have tags of their own, so tagging the root alone
    // would not reach them.
    if (setIgnoreTag) {
        car.Owner().SetTag(Literals::TAG::Ignore);
        for (Collider* collider : car.Owner().GetAllInChildren<Collider>(true))
            collider->Owner().SetTag(Literals::TAG::Ignore);
    }
    VehicleRegistry::TryRegisterVehicle(car, CarGroup::Cop);
    // Entries of vanished cars are dropped here, before the new one goes to the end. That keeps
    // the list short and in spawning order.
    std::erase_if(cops, [](const Cop& cop) { return !CarExtensions::IsInGame(cop.car); });
    cops.push_back({&asset, &car});
    Own(car.Crashed().Subscribe([this, &car](const DamageSource&) { OnCrashed(car); }));
}

void CopsSpawner::OnCrashed(const VehicleController& car) {
    using ScoreSystem::Score;
    // Wrecks by `DestroyAll` come through here as well, and count like others when they are seen.
    if (!achieveScore || !CarExtensions::IsSeen(car)) return;
    Score::GainComboAffectedVrumblePoints(car.ModelName(), ParkedCopPoints, car.GetTransform().Position(), false);
    Score::Achieve(ScoreSystem::ScoreType::DestroyCopCars, 1);
}

void CopsSpawner::LaunchCops() {
    // This also ends a spawn run that is half done: the cars it has made are launched, and the
    // positions left stay empty until the next spawn.
    StopRoutines();
    if (LiveCops().empty()) {
        Run(SpawnAndLaunch());
    } else {
        LaunchParked();
    }
}

Routine CopsSpawner::SpawnAndLaunch() {
    co_await Finish(SpawnRun());
    LaunchParked();
}

/// A car from an earlier launch keeps its driver.
void CopsSpawner::LaunchParked() {
    // All cars of this launch share one provider. It looks up the getter at each request, so a
    // getter assigned later also redirects cars that are already driving; a destroyed spawner or
    // an unset getter yields no target.
    const auto target = std::make_shared<SimpleTargetProvider>(
        [self = Handle(this)] { return self && self->targetGetter ? self->targetGetter() : nullptr; },
        SimpleTargetProvider::TargetRequestType::Always);
    for (const auto& [asset, car] : cops) {
        if (!CarExtensions::IsInGame(car) || car->GetEngine().IsRunning()) continue;
        // A target speed of 20 with the default offset gives 27 m/s.
        if (targetMaxSpeed != 0) car->GetEngine().SetMaxSpeed(targetMaxSpeed + speedOffset);
        if (const AIDemeanor* demeanor = asset->CopMetadata()->demeanor)
            RiderExtensions::CreateAIRider(*car, *demeanor, target);
        car->Launch();
    }
}

void CopsSpawner::DestroyAll() {
    const std::vector<VehicleController*> cars = LiveCops();
    // Walks back from the newest car and stops at the first whose engine is off. With cars A, B
    // and C, where B is parked, C is wrecked and A stays, even if it is running.
    for (auto car = cars.rbegin(); car != cars.rend() && (*car)->GetEngine().IsRunning(); ++car)
        (*car)->Crash(DamageSource());
}

}  // namespace Vrumble
