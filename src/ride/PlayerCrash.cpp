/*
 * Does the bookkeeping at the end of a car or a ride, as steps queued in `HeavyActionsManager`.
 * Their order counts: the crash's points are gained before `PayAndSendPoints` pays and sends them.
 * The steps run after the call, so they hold copies of the model, position and source instead of
 * the car. `OnResults` pays again only if points are still unsent.
 */
#include "ride/PlayerCrash.h"

#include "app/abtests/AbWrappers.h"
#include "app/analytics/EventManager.h"
#include "carlogic/cars/CarBehaviour.h"
#include "core/timers/HeavyActionsManager.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "ride/GameMode.h"
#include "ride/handlers/AICarHandler.h"
#include "ride/police/Pursuit.h"
#include "scoring/ScoringEvents.h"
#include "scoring/sheets/Score.h"
#include "vehicles/VehicleController.h"

namespace Vrumble::PlayerCrash {

using ScoreSystem::Score;

namespace {

constexpr double WreckMoves = 10;  ///< seconds

/// Made at the crash: the car may be gone when the event is sent.
std::function<void()> LogCrashInfo(const VehicleController& car, const DamageSource& source) {
    const Body* initiator = source.Initiator();
    // Everything about the car and the source is copied now; only the pursuit rank is read when
    // the event is sent.
    return [model = car.ModelName(), lifetime = float(car.Lifetime()), info = source.GetInfo(),
            initiator = initiator ? initiator->Name() : ""] {
        EventParams event = EVENT::MODE::CRASH(model, lifetime, Pursuit::Rank());
        event.Param("source", info);
        if (!initiator.empty()) event.Param("damage_initiator", initiator);
        EventManager::Log(event);
    };
}

}  // namespace

void OnPlayerCrash(VehicleController& vehicle, const DamageSource& source) {
    Body* body = vehicle.GetBody();
    // Without a body the points are gained at the origin and the bookkeeping still runs; only the
    // freezing of the wreck is left out.
    const Vector3 position = body ? body->GetTransform().Position() : Vector3();
    HeavyActionsManager::Instance().Enqueue({
        [model = vehicle.ModelName()] { Garage::Crashed(model); },
        [position] {
            Score::GainVrumblePoints("OnPlayerCrash", std::int64_t(GameMode::TimeSinceStart()), position, true);
        },
        Score::OnPlayerCrash,
        PayAndSendPoints,
        AICarHandler::LogAnalyticEvents,
        CarBehaviour::ReleaseLog,
        LogCrashInfo(vehicle, source),
    });
    if (!body) return;
    Streams::Timer(WreckMoves)
        .Subscribe([body = Handle<Body>(body)](Unit) {
            // Tested again, as the body may have gone during the 10 seconds.
            if (body) body->SetKinematic(true);
        })
        .KeepForever();
}

void OnEndWithoutCrash(VehicleController& vehicle) {
    constexpr float UnbreakableArmor = 1e6f;
    vehicle.Hull().IncreaseArmor(UnbreakableArmor);
    HeavyActionsManager::Instance().Enqueue({
        [] { Score::GetRideStats().OnCrash(); },  // the menu reads from it what was ever played
        PayAndSendPoints,
    });
}

void OnResults() {
    HeavyActionsManager::Instance().Enqueue([] {
        // Tested when the step runs, so points that were settled in the meantime cause no second
        // payment.
        if (Score::UnsentPoints() > 0) PayAndSendPoints();
    });
}

void PayAndSendPoints() {
    // Pays before sending, because the amount is read from the points that are still unsent.
    if (!AbWrappers::casual_mode::AllowVrumblePoints()) {
        Money::Put(WealthType::Money::Bucks, Score::UnsentPoints());
        Money::Settle();  // the boosters have doubled it
        Wealth::SaveTotal();
    }
    Score::SendCurrentGameProgress();
}

}  // namespace Vrumble::PlayerCrash
