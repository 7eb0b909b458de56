/*
 * Steers the player's older car and reports what it does. OnAwake hooks up hits, damage, config
 * and abilities, and then announces the car. From there on, physics steps pass the touch input to
 * the car, while frames watch how far and how long it has gone; each stretch of the way raises
 * OnPlayerMove and brings the altitude checks and the carma up to date. At the crash, the handler
 * copies what it has gathered into queued actions for garage, score and analytics, which then no
 * longer need the car.
 */
#include "ride/handlers/InputCarHandler.h"

#include <cmath>
#include <limits>
#include <string>

#include "app/analytics/EventParams.h"
#include "app/analytics/Events.h"
#include "carlogic/abilities/Ability.h"
#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/cars/Car_2axle_OldEngine.h"
#include "carlogic/handlers/CarsInGameService.h"
#include "combat/hazards/Shooter.h"
#include "core/app/PlatformConditioned.h"
#include "core/commands/GlobalCommands.h"
#include "core/logs/Log.h"
#include "core/names/Literals.h"
#include "core/physics/PhysicsExtensions.h"
#include "core/timers/HeavyActionsManager.h"
#include "economy/garage/Garage.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/OrderedMap.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/input/Input.h"
#include "engine/input/Key.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collision.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ride/GameMode.h"
#include "ride/handlers/AICarHandler.h"
#include "ride/police/Pursuit.h"
#include "scoring/ScoringEvents.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/catalogue/VehicleEvents.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/driving/TouchInput.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

DEFINE_TYPE(InputCarHandler, BASES(CarHandler) CALLS(Fire))

namespace {

// Each hit is logged in a try of its own, so one that fails doesn't keep the others from being
// sent. Failures are keyed by source: if the same source fails five times, only the last exception
// is written.
void LogCarDamages(const std::vector<Damage>& damages) {
    OrderedMap<std::string, std::exception_ptr> failures;  // by the sources
    for (const Damage& damage : damages) {
        try {
            EVENT::CAR::DAMAGE(damage).Log();
        } catch (...) {
            failures[Format("{0} ({1})", damage.source.Type(), damage.source.GetInfo())] = std::current_exception();
        }
    }
    if (failures.empty()) return;
    constexpr std::int64_t OneRun = 8;  // bytes: any earlier file is too large to go on with
    Log log("car_damage_exceptions", OneRun);
    for (const auto& [source, failure] : failures) {
        log.AddText("exception occured with dmgscr " + source);
        log.AddException(failure);
    }
    log.ReleaseAllInfo("InputCarHandler");
}

}  // namespace

Event<InputCarHandler&>& InputCarHandler::OnPlayerAppeared() {
    static FirstUse<Event<InputCarHandler&>> appeared;
    return appeared;
}

Event<Vector3>& InputCarHandler::OnPlayerMove() {
    static FirstUse<Event<Vector3>> moved;
    return moved;
}

void InputCarHandler::OnAwake() {
    constexpr float AllowedDeviance = 15;  // degrees
    Owner().SetTag(Literals::TAG::Player);
    if (auto* car = dynamic_cast<CarBehaviour*>(Car())) {
        AddToThis(car->OnVrumble().Subscribe([](const Collision& collision) {
            // Only a hit on a police car whose engine still runs scores; a dead one, or any other
            // body, gives nothing.
            const auto* other = collision.body ? collision.body->Get<AICarHandler>() : nullptr;
            if (other && other->IsDriving()) Score::Achieve(ScoreType::VrumbleCars, 1);
        }));
        AddToThis(car->DamageTaked().Subscribe([this](const Damage& damage) { damages.push_back(damage); }));
    }
    prevPoint = GetTransform().Position();
    WayCarma = WayCarmaMachine(Yaw());
    WayCarma.AllowedDeviance = AllowedDeviance;
    GlobalCommands::PlayerShoot().SetExecutor(*this, [this] { Fire(); });
    // Stays empty for a car without this component, and then ApplyConfig and ResetConfig change
    // nothing.
    if (const auto* car = Get<Car_2axle_OldEngine>()) config = configDefault = car->GetConfig();

    for (Ability* ability : Owner().GetAll<Ability>()) {
        abilities.push_back(ability);
        ability->Init(*Car());
    }
    // Raised after config and abilities are set, so that listeners find both ready.
    OnPlayerAppeared().Raise(*this);
    // Only the first start counts, so a later one doesn't add a second series of checks.
    AddToThis(Streams::From(Car()->Started()).First().Subscribe([this](Unit) { CheckMissionsEverySecond(); }));
}

void InputCarHandler::CheckMissionsEverySecond() {
    AddToThis(Streams::Interval(1)
                  .TakeWhile([this](std::int64_t) { return IsInGame(); })
                  .Where([](std::int64_t) { return GameMode::IsPlaying(); })
                  .Subscribe([](std::int64_t) { MissionController::CheckCompletion(); }));
}

float InputCarHandler::Yaw() const {
    return GetTransform().Rotation().EulerAngles().y;
}

void InputCarHandler::OnPhysicsStep() {
    if (Car()) Car()->SetDrivingInput(TouchInput::GetInput());
}

void InputCarHandler::OnFrame() {
    constexpr float SquaredStretch = 56;  // m²: half a sector
    if (!Car()) return;
    // Measured in a straight line from the last point: 7 m gives 49 and waits, 8 m gives 64 and
    // counts. Circling on the spot raises nothing.
    if (SquaredDistance(prevPoint, GetTransform().Position()) > SquaredStretch) OnPlayerMoved();
    // Checks at most once per frame and whole second: going from 2.9 s to 5.1 s in one frame makes
    // one check, not three. As prevSecond begins at 1, the first comes at 2 s.
    if (const int second = int(Car()->Lifetime()); second > prevSecond) {
        prevSecond = second;
        MissionController::CheckCompletion();
    }
    if (PlatformConditioned::IsDevBuild() && !Input::IsTextWanted() && Input::WentDown(Key::LeftControl)) Fire();
}

// Runs once per stretch and not per frame, so the altitude limits take effect only when the car
// has moved far enough, height included.
void InputCarHandler::OnPlayerMoved() {
    constexpr float Ceiling = 20;  // m
    prevPoint = GetTransform().Position();
    OnPlayerMove().Raise(prevPoint);
    Body& body = *Car()->GetBody();
    if (prevPoint.y < kDamagingLowAltitude) Car()->Crash(DamageSource::FromName("Low altitude"));
    // Takes away the climb alone: a velocity of (3, 5, 10) becomes (3, 0, 10), and a car that
    // already falls is left as it is.
    if (prevPoint.y > Ceiling && body.Velocity().y > 0) body.SetVelocity(PhysicsExtensions::SetY(body.Velocity(), 0));
    WayCarma.OnPlayerMoved(Yaw());
}

// Considers only police cars that are in the game and in the camera's view. With none of them, the
// turret isn't given a new target.
void InputCarHandler::Fire() {
    auto* turret = GetInChildren<Interactions::Shooter>();
    const CarsInGameService* cars = CarsInGameService::Instance();
    if (!turret || !cars || !IsInGame()) return;
    Transform* nearest = nullptr;
    // Infinity lets the first car through. Squared distances do, since only their order matters;
    // with 25, 9 and 9 the third car wins, as an equal distance replaces the earlier one.
    float least = std::numeric_limits<float>::infinity();
    for (const CarHandler* other : cars->GetGroup(CarGroup::Cop)) {
        if (!other || !other->IsInGame() || !PhysicsExtensions::IsInCameraViewport(other->GetTransform(), 0)) continue;
        const float distance = SquaredDistance(GetTransform().Position(), other->GetTransform().Position());
        if (distance > least) continue;
        least = distance;
        nearest = &other->GetTransform();
    }
    if (nearest) turret->InitTarget(nearest);
}

// Carries running effects over to the new config. If the configured top speed is 20 and a powerup
// has made it 30, the factor is 1.5; a new config with 24 then yields 36, and the powerup's
// division by 1.5 ends at 24. Angular drag works by difference: 0.5 raised to 2.5 keeps its extra
// 2 on top of the new value.
void InputCarHandler::ApplyConfig(const CarConfig& value) {
    auto* car = Get<Car_2axle_OldEngine>();
    if (!car) return;
    // A powerup that is running has multiplied these, and divides whatever it finds at its end.
    const auto factor = [](float now, float configured) { return configured > 0 ? now / configured : 1; };
    OldEngineStats& engine = car->EngineStats();
    Body& body = *car->GetBody();
    const float mass = factor(body.Mass(), config->rigidbody.mass);
    const float speed = factor(engine.maxSpeed, config->engine.maxSpeed);
    const float torque = factor(engine.torqueCurve.maxValue, config->engine.torque.maxValue);
    const float boost = factor(engine.boostCurve.maxValue, config->engine.boost.maxValue);
    // Slow motion has added to it, and subtracts that again.
    const float addedAngularDrag = body.AngularDrag() - config->rigidbody.angularDrag;

    // Has to follow the measuring above, which compares the car's present values with the old
    // config; both are overwritten here.
    config = value;
    car->ApplyConfig(value);
    engine.maxSpeed *= speed;
    engine.torqueCurve.maxValue *= torque;
    engine.boostCurve.maxValue *= boost;
    body.SetMass(body.Mass() * mass);
    body.SetAngularDrag(body.AngularDrag() + addedAngularDrag);
}

void InputCarHandler::ResetConfig() {
    // Goes through ApplyConfig, so powerups that are running outlast the reset.
    if (configDefault) ApplyConfig(*configDefault);
}

std::uint32_t InputCarHandler::CalculateVrumblepoints(double lifetime) {
    // The fraction is dropped: 83.7 s give 83 points.
    return std::uint32_t(pointPerSecond * std::abs(lifetime));
}

void InputCarHandler::OnCarDestroyed(const DamageSource& source) {
    // Model, points, position and crash details are taken now, while the car exists. Die is listed
    // ahead of the crash event because that event reports its total as the crash count.
    HeavyActionsManager::Instance().Enqueue({
        [model = Car()->ModelName()] { Garage::Crashed(model); },
        [points = CalculateVrumblepoints(Car()->Lifetime()), position = GetTransform().Position()] {
            Score::GainVrumblePoints("Crash", points, position, true);
        },
        [] { Score::Achieve(ScoreType::Die, 1); },
        Score::SendCurrentGameProgress,
        AICarHandler::LogAnalyticEvents,
        CarBehaviour::ReleaseLog,
        LogCrashInfo(source),
    });
}

std::function<void()> InputCarHandler::LogCrashInfo(const DamageSource& source) const {
    // Captures copies and not the handler itself, so the closure can outlive it.
    return [model = Car()->ModelName(), lifetime = float(Car()->Lifetime()), rank = Pursuit::Rank(),
            info = source.GetInfo(), carma = WayCarma, taken = damages] {
        EventParams event = EVENT::MODE::CRASH(model, lifetime, rank);
        event.Param("source", info).Param("crash count", Score::GetTotal(ScoreType::Die));
        if (carma.Carma20ReachCount > 0) event.Param("way_carma_reached_20", std::int64_t{carma.Carma20ReachCount});
        if (carma.Carma32ReachCount > 0) event.Param("way_carma_reached_32", std::int64_t{carma.Carma32ReachCount});
        event.Log();
        LogCarDamages(taken);
    };
}

}  // namespace Vrumble
