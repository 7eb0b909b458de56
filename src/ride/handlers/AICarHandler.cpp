/*
 * Looks after older police cars and counts what hurts them. The handlers add their cars' damage
 * and certain silent crashes to one shared tally, so its totals span all such cars until
 * LogAnalyticEvents sends and empties them. Init caps the speed, starts the demeanor's processes
 * on the car and then launches it; a destroyed car scores in the following frame.
 */
#include "ride/handlers/AICarHandler.h"

#include <cstdint>
#include <string>
#include <utility>

#include "app/analytics/Events.h"
#include "carlogic/ai/AIDemeanor.h"
#include "carlogic/ai/SimpleTargetProvider.h"
#include "carlogic/cars/CarBehaviour.h"
#include "engine/base/FirstUse.h"
#include "engine/base/OrderedMap.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "ride/police/EnemySpawner.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/damage/Damage.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

DEFINE_TYPE(AICarHandler, BASES(CarHandler) FIELDS(OnDestroyEvent))

namespace {

struct AICarTally {
    OrderedMap<std::string, double> damageSourcesMap;       ///< damage by the type of its source
    OrderedMap<std::string, std::int64_t> invisCrashesMap;  ///< silent crashes by model

    static AICarTally& Current() {
        static FirstUse<AICarTally> tally;
        return tally;
    }
};

}  // namespace

bool AICarHandler::IsDriving() const {
    return Car() && Car()->GetEngine().IsRunning();
}

void AICarHandler::OnAwake() {
    // Amounts add up per source type: hits of 10 and 5 from one type are kept as 15.
    AddToThis(Car()->DamageTaked().Subscribe(
        [](const Damage& damage) { AICarTally::Current().damageSourcesMap[damage.source.Type()] += damage.amount; }));
    auto* car = dynamic_cast<CarBehaviour*>(Car());
    if (!car) return;
    AddToThis(car->OnSilentCrash().Subscribe([car](const DamageSource&) {
        if (car->NormalCrashAnyway) ++AICarTally::Current().invisCrashesMap[car->ModelName()];
    }));
}

void AICarHandler::Init(const AIDemeanor& demeanor) {
    Car()->GetEngine().SetMaxSpeed(EnemySpawner::GetDefaultMaxSpeed());
    CarHandler::Init(
        demeanor.StartProcesses(*Car(), ActualTargetProvider ? ActualTargetProvider : SimpleTargetProvider::Default()));
    Car()->Launch();
}

void AICarHandler::OnCarDestroyed(const DamageSource&) {
    AddToThis(Streams::NextFrame().Subscribe(
        [](Unit) { ScoreSystem::Score::Achieve(ScoreSystem::ScoreType::DestroyCopCars, 1); }));
}

void AICarHandler::OnDisposing() {
    // Invoked before the listeners are removed, or none would hear of the end.
    OnDestroyEvent.Invoke();
    OnDestroyEvent.RemoveAllListeners();
}

void AICarHandler::LogAnalyticEvents() {
    // Damage alone decides: silent crashes without it stay in the tally until some has been
    // recorded.
    if (AICarTally::Current().damageSourcesMap.empty()) return;
    // Emptied before the sending, so that no count goes out twice.
    const AICarTally tally = std::exchange(AICarTally::Current(), {});
    EVENT::SESSION::CUSTOM("ENEMY_DMG_SOURCES").Params(tally.damageSourcesMap).Log();
    EVENT::SESSION::CUSTOM("COP_INVIS_CRASH").Params(tally.invisCrashesMap).Log();
}

}  // namespace Vrumble
