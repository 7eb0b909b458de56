#include "ride/police/EnemyType.h"

#include <algorithm>

#include "carlogic/Rider.h"
#include "carlogic/handlers/CarHandler.h"
#include "carlogic/handlers/CarsInGameService.h"
#include "core/logs/Log.h"
#include "core/values/NumericExtensions.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "ride/police/Pursuit.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {
PursuitInfo EnemyType::WantedInfo() const {
    const CopAIMetadata* metadata = asset ? asset->CopMetadata() : nullptr;
    if (metadata) return metadata->wantedInfo;
    PursuitInfo anyRank;
    anyRank.duringRank = 10;
    return anyRank;
}

bool EnemyType::IsAvailableToSpawn() {
    std::erase(spawned, nullptr);
    return asset && int(spawned.size()) < maxCount && IsAvailableToSpawnAtRank(Pursuit::Rank());
}

bool EnemyType::IsPunishRequired() {
    const CarsInGameService* cars = CarsInGameService::Instance();
    return cars && cars->Player() && cars->Player()->IsPunishRequired();
}

float EnemyType::DrawSpawnAngle() const {
    const CopAIMetadata* metadata = asset->CopMetadata();
    const AnimationCurve distribution = (metadata ? metadata->spawnInfo : SpawnInfo()).angleDistibution;
    float from = 0;
    if (IsPunishRequired() && !distribution.Keys().empty()) {
        from = distribution.Keys().front().time;
        Log::Console(Format("punish player due his carma! {0}", from));
    }
    return RandomSign(distribution.Evaluate(Random::Shared().Real(from, 1)));
}

float EnemyType::LeastSpawnAngle() const {
    const CopAIMetadata* metadata = asset->CopMetadata();
    return IsPunishRequired() ? 0 : (metadata ? metadata->spawnInfo : SpawnInfo()).angleDistibution.Evaluate(0);
}

VehicleController& EnemyType::Spawn(Vector3 position) {
    VehicleController* ready = TakePreCreated();
    if (ready) {
        ready->GetTransform().SetPosition(position);
        ready->Owner().SetActive(true);
        ready->EnablePhysics();
    }
    VehicleController& car = ready ? *ready : CreateAI(position);
    spawned.push_back(&car);
    const CopAIMetadata* metadata = asset->CopMetadata();
    if (metadata && metadata->demeanor) RiderExtensions::CreateAIRider(car, *metadata->demeanor);
    return car;
}

void EnemyType::PreCreate(Transform& container, int count) {
    preCreated = {};
    if (!asset) return;
    for (int i = 0; i < count; ++i) {
        VehicleController& car = CreateAI({});
        car.GetTransform().SetParent(&container);
        car.DisablePhysics();
        car.Owner().SetActive(false);
        preCreated.push(&car);
    }
}

/// Cars of earlier rides are gone.
VehicleController* EnemyType::TakePreCreated() {
    while (!preCreated.empty()) {
        const Handle<VehicleController> car = preCreated.front();
        preCreated.pop();
        if (car) return car;
    }
    return nullptr;
}

VehicleController& EnemyType::CreateAI(Vector3 position) const {
    VehicleController& car = asset->CreateVehicle({.place = position});
    car.Crashed()
        .Subscribe([&car, wantedInfo = WantedInfo(), vrumbleReward = vrumbleReward,
                    scoreTypeName = scoreTypeName](const DamageSource&) {
            if (CarExtensions::IsSeen(car)) OnCrash(car, wantedInfo, vrumbleReward, scoreTypeName);
        })
        .KeepForever();
    return car;
}

void EnemyType::OnCrash(const VehicleController& car, const PursuitInfo& wantedInfo, std::uint32_t vrumbleReward,
                        const std::string& scoreTypeName) {
    Pursuit::GainPoints(wantedInfo.pursuitPointsReward);
    ScoreSystem::Score::GainComboAffectedVrumblePoints(car.ModelName(), vrumbleReward, car.GetTransform().Position(),
                                                       false);
    const auto* type = ScoreSystem::ScoreType::FromNameSupportsLegacy(scoreTypeName);
    if (type) ScoreSystem::Score::Achieve(*type, 1);
}

}  // namespace Vrumble
