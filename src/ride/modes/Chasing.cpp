/*
 * Runs a ride that lasts as long as its cash. Time, damage and laundering all take cash through
 * WasteCash, which refreshes the view and calls GameOver at zero; laundering also earns points for
 * the amount. Entry fills the cash and listens for launderings, but the drain over time begins in
 * OnStart, stops at a crash and starts again on revival. Exit drops the subscriptions made along
 * the way.
 */
#include "ride/modes/Chasing.h"

#include <algorithm>
#include <utility>

#include "core/logs/Log.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Format.h"
#include "engine/math/Numbers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "ride/modes/chasing/CashLaunderEventor.h"
#include "ride/modes/chasing/Compass.h"
#include "scoring/sheets/Score.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleMessages.h"

namespace Vrumble {

using ScoreSystem::Score;

DEFINE_TYPE(Chasing, BASES(GameMode) FIELDS(cashPerDamage, startCash, wasteCashPerSecond, wasteInterval,
                                            m_checkPointsSpawnRadius, pointsPerCash, launderSound, volume))

Chasing::~Chasing() {
    currentWasteRoutine.Stop();
}

void Chasing::Entry() {
    over = false;
    currentCash = startCash;
    launderedCash = 0;
    subscriptions.Add(CashLaunderEventor::OnCashLaundered().Subscribe([this](float part) { LaunderPart(part); }));
    OnUpdateView().Raise();
    CashLaunderEventor::InitSpawnRadius(m_checkPointsSpawnRadius);
}

void Chasing::OnPlayerAssigned() {
    SimpleHull& hull = CurrentPlayer()->Hull();
    subscriptions.Add(hull.IntegrityChanged().Subscribe([this, &hull, before = hull.IntegrityRemains()]() mutable {
        // The remembered value moves on with each change, even when nothing is charged: from 100
        // to 80 costs 20 damage, a repair to 90 is free, and the next loss counts from 90.
        const float lost = std::exchange(before, hull.IntegrityRemains()) - hull.IntegrityRemains();
        if (lost > 0 && IsPlaying()) Damaged({.amount = lost});
    }));
}

void Chasing::OnStart() {
    StartWasting();
    subscriptions.Add(
        VehicleMessages::PlayerMoved().Subscribe([this](Vector3 position) { CheckNearPoints(position); }));
    if (CurrentPlayer()) CheckNearPoints(CurrentPlayer()->GetTransform().Position());
}

void Chasing::OnPlayerCrashed() {
    GameMode::OnPlayerCrashed();
    currentWasteRoutine.Stop();
}

void Chasing::OnPlayerRevived() {
    GameMode::OnPlayerRevived();
    StartWasting();
}

void Chasing::StartWasting() {
    // Stopped first, so that two drains never run at once.
    currentWasteRoutine.Stop();
    if (wasteCashPerSecond > 0) currentWasteRoutine = RunRoutine(WastePerTimeRoutine());
}

Routine Chasing::WastePerTimeRoutine() {
    // A step is long enough to cost at least 1. At 4 per second and an interval of 0.1 s, each
    // step would round 0.4 down to nothing; with 0.25 s it takes 1.
    const float step = std::max(wasteInterval, 1 / float(wasteCashPerSecond));
    while (currentCash > 0) {
        co_await Seconds(step);
        WasteCash(RoundToInt(step * float(wasteCashPerSecond)));
    }
}

void Chasing::CheckNearPoints(Vector3 position) {
    Compass* compass = Compass::Instace();
    if (!compass) return;
    std::vector<Transform*> checkpoints;
    for (const Collider* collider : Physics::OverlapSphere(position, compass->DetectRadius())) {
        const auto* checkpoint = collider->Get<CashLaunderEventor>();
        if (checkpoint && !checkpoint->Laundered()) checkpoints.push_back(&checkpoint->GetTransform());
    }
    compass->SelectTarget(checkpoints);
}

void Chasing::LaunderPart(float part) {
    // A share of the starting cash, not of what remains: 0.25 of 1000 is 250 even when 300 are
    // left. Launder caps it at the remainder.
    const float share = std::clamp(part, 0.01f, 0.99f) * float(startCash);
    Launder(int(share));
}

void Chasing::Launder(int cash) {
    cash = std::min(cash, currentCash);
    launderedCash += cash;
    // First: the last cash ends the ride.
    const Vector3 place = CurrentPlayer() ? CurrentPlayer()->GetTransform().Position() : Vector3();
    Score::GainVrumblePoints("launder", RoundToInt(float(cash) * pointsPerCash), place, false);
    if (Compass* compass = Compass::Instace()) compass->ResetTarget();
    WasteCash(cash);
    cashLaundered.Raise(float(cash));
    OnGameModeSound().Invoke(launderSound, volume);
}

void Chasing::Damaged(const Damage& damage) {
    // Limited to the cash at hand before the conversion, which drops fractions: 7.5 costs 7.
    WasteCash(int(std::min(float(currentCash), cashPerDamage * damage.amount)));
}

void Chasing::WasteCash(int cash) {
    if (cash <= 0) return;
    currentCash = std::max(0, currentCash - cash);
    OnUpdateView().Raise();
    if (currentCash == 0) GameOver();
}

void Chasing::GameOver() {
    // Only the first call after Entry gets through, so the ride can't end twice.
    if (std::exchange(over, true)) return;
    Log::Console(Format("gamemode called gameover, instance: {0}", Id()));
    currentWasteRoutine.Stop();
    GameMode::GameOver();
    Exit();
}

void Chasing::Exit() {
    GameMode::Exit();
    currentWasteRoutine.Stop();
    subscriptions.Clear();
    CashLaunderEventor::ResetCatalogue();
}

}  // namespace Vrumble
