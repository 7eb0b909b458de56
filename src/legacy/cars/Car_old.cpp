/*
 * Drives, wrecks and arms one car. The base class measures speed and drift in its physics step and
 * then calls Drive, while the frame watches for a fall and starts the firing. Contacts pass the
 * invincible, harmless and absorbing checks before they reach Crash, which takes effect once per
 * car. Bonuses change fields at once, and the timed ones schedule a method by name to undo the
 * change. Methods that act on all enemies find them through the shared roster, which a car joins
 * on creation.
 */
#include "legacy/cars/Car_old.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "carlogic/wheels/Wheel.h"
#include "core/collections/RandomItem.h"
#include "core/names/Literals.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Collision.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DelayedCalls.h"
#include "legacy/Controller.h"
#include "legacy/cars/CarRoster.h"
#include "legacy/cars/CarSound_old.h"

namespace Vrumble::Legacy {

// Delayed calls name these methods by string, so a renamed method must change here and wherever it
// is scheduled.
DEFINE_TYPE(Car_old,
            BASES(DriftCar) FIELDS(engineStats, crashTemplate, invincible, maxColls, instancing, delay, onDrift,
                                   shotTemplate, muzzle, ignore, coll, aim, hullRenderer, maxSteerAngle)
                CALLS(Continue, PlayerSlow, ShieldDown, Unshrink, Oil, Aim, Instancing))

namespace {

constexpr float SpeedUpFactor = 1.3f;
constexpr float ShrunkScale = 0.5f;
constexpr double OilPeriod = 0.5;  ///< seconds

/// Replaces an earlier undoing, which would end the new effect too soon.
void ScheduleUndo(Car_old& car, const char* undo, float time) {
    DelayedCalls::Cancel(car, undo);
    DelayedCalls::Schedule(car, undo, time);
}

}  // namespace

Car_old* Car_old::Player() {
    return CarRoster<Car_old>::Current().player;
}

std::vector<Car_old*> Car_old::Enemies() {
    return CarRoster<Car_old>::Current().Enemies();
}

Event<Car_old&>& Car_old::Crashed() {
    static FirstUse<Event<Car_old&>> crashed;
    return crashed;
}

void Car_old::OnCreate() {
    constexpr float BrakeForce = 7500;
    CarRoster<Car_old>::Current().Add(*this);
    DriftCar::OnCreate();
    for (Wheel* wheel : wheels) wheel->Init(BrakeForce);
    if (aim && !muzzle.empty()) DelayedCalls::Repeat(*this, "Aim", 1, 1);
}

void Car_old::OnFrame() {
    constexpr float Abyss = -5;  // m
    DriftCar::OnFrame();
    // A fall goes straight to Crash, past the shield and the absorbed contacts, so it wrecks an
    // invincible car too.
    if (GetTransform().Position().y <= Abyss) Crash(nullptr);
    // Firing begins once the car has been steered. The pending check keeps later frames from
    // starting the repetition anew.
    if (instancing && started && !DelayedCalls::IsPending(*this, "Instancing"))
        DelayedCalls::Repeat(*this, "Instancing", delay, delay);
}

// ---- Driving

void Car_old::Drive(float slip) {
    constexpr float CounterSteer = 1.6f;
    constexpr float OverspeedDrag = 8;  // m/s², for a car that a bonus has slowed
    // Driving straight ahead leaves full grip; a slip of 0.6 leaves 0.4 of the torque and the
    // push.
    const float grip = 1 - std::abs(slip);
    const bool pulls = IsRunning() && speed < maxSpeed;
    for (Wheel* wheel : wheels) {
        wheel->SetMotorTorque(pulls ? Torque(grip) : 0);
        wheel->GetCollider()->SetBrakeTorque(stop ? wheel->BrakeForce() : 0);  // or it would roll on at full speed
    }
    if (!IsRunning()) return;

    // Without steering the wheels turn by the slip instead: a slip of 0.25 gives 0.4 of the
    // largest angle, 12 degrees out of 30. Above a slip of 0.625 this goes beyond maxSteerAngle.
    for (Wheel* wheel : wheels)
        wheel->SetSteerValue((steerInput == 0 ? slip * CounterSteer : steerInput) * maxSteerAngle);
    TurnBody();
    if (pulls) {
        Push(grip);
    } else {
        // The factor of mass makes this the same deceleration for light and heavy cars.
        GetBody().AddForce(GetBody().Velocity().Normalized() * (-OverspeedDrag * GetBody().Mass()));
    }
}

void Car_old::PlaySound(int driftingWheels) {
    // The told volume reaches 1 with four drifting wheels. A car that is halted or not yet started
    // sounds at a fixed quarter of the revolutions.
    carSound->SetVolume("tires", 0.25f * float(driftingWheels), IsRunning() ? rpm.Evaluate(speedKoeff) : 0.25f);
}

// ---- Contacts

bool Car_old::IsHarmless(const SceneObject& other) const {
    if (invincible) return true;
    if (!isPlayer) return false;
    // The exact comparison holds because Shrink sets this very constant, and 0.5 has an exact
    // float value.
    return other.Tag() == "Weapon" || GetTransform().LocalScale().x > 1 ||
           (other.Tag() == Literals::TAG::AI && other.GetTransform().LocalScale().x == ShrunkScale);
}

bool Car_old::Absorbs() {
    if (maxColls <= 0) return false;
    --maxColls;
    return true;
}

void Car_old::OnCollisionEnter(const Collision& collision) {
    SceneObject* other = collision.object;
    // The order matters, since Absorbs uses up a contact whenever it is asked: harmless contacts
    // must be sorted out first. Touching the ground still costs one, because the tag is looked at
    // last.
    if (!other || IsHarmless(*other) || Absorbs()) return;
    if (other->Tag() != Literals::TAG::Ground && other->Tag() != Literals::TAG::Ignore) Crash(other);
}

void Car_old::OnTriggerEnter(Collider& other) {
    const std::string& tag = other.Owner().Tag();
    if (tag == "Quicksand") {
        quicksands.push_back(other.Id());
        GetBody().SetDrag(1);
    } else if (tag == "Slip" && !isPlayer) {
        // Only the first patch switches the friction, and OnTriggerExit restores it with the last,
        // so overlapping patches act as one.
        if (slips.empty()) SetSliding(true);
        slips.push_back(other.Id());
    } else if (!invincible && !Absorbs() && tag == Literals::TAG::Damage) {
        Crash(&other.Owner());
    }
}

void Car_old::OnTriggerExit(Handle<Collider> other) {
    // Both lists are searched by id without reading a tag, and an id that is in neither changes
    // nothing. Drag goes back to 0 only when the last quicksand is left.
    if (std::erase(quicksands, other.Id()) > 0 && quicksands.empty()) GetBody().SetDrag(0);
    if (std::erase(slips, other.Id()) > 0 && slips.empty()) SetSliding(false);
}

void Car_old::SetSliding(bool value) {
    constexpr float SlipFriction = 0.2f;
    for (Wheel* wheel : wheels) {
        if (value) {
            wheel->ChangeFriction(SlipFriction * wheel->ForwardFriction().stiffness,
                                  SlipFriction * wheel->SidewaysFriction().stiffness);
        } else {
            wheel->ResetFriction();
        }
    }
}

void Car_old::Crash(Object*) {
    // The mark is set before the event is raised, so a listener that calls Crash again returns
    // here. Listeners run before Destroy is called on an enemy.
    if (std::exchange(done, true)) return;
    Crashed().Raise(*this);
    if (isPlayer) return;
    ShowCrash();
    Destroy(&Owner());
}

void Car_old::ShowCrash() const {
    constexpr float EffectSeconds = 10;
    if (!crashTemplate || !hullRenderer->IsVisible()) return;
    SceneObject* effect = Instantiate(*crashTemplate, {GetTransform().Position(), GetTransform().Rotation()});
    effect->GetTransform().SetLocalScale(GetTransform().LocalScale());
    DestroyAfter(effect, EffectSeconds);
}

// ---- Effects

void Car_old::Stop(float time) {
    stop = true;
    ScheduleUndo(*this, "Continue", time);
}

void Car_old::SpeedUp(float time) {
    // Each boost of the player has its own undoing, so none is cancelled: two overlapping ones
    // take 90 to 117 and 152.1, and each PlayerSlow divides one factor out. An enemy keeps its
    // boost.
    maxSpeed *= SpeedUpFactor;
    if (isPlayer) DelayedCalls::Schedule(*this, "PlayerSlow", time);
}

void Car_old::PlayerSlow() {
    maxSpeed /= SpeedUpFactor;
}

void Car_old::SlowDown() {
    // Repeated calls halve again, from 90 to 45 to 22.5. An enemy now above its limit loses its
    // motor torque and is slowed by the drag in Drive.
    for (Car_old* enemy : Enemies()) enemy->SlowMe();
}

void Car_old::ShieldUp(float time) {
    invincible = true;
    ScheduleUndo(*this, "ShieldDown", time);
}

void Car_old::Expand(float time) {
    // For the player, any scale above 1 also makes collisions harmless in IsHarmless.
    GetTransform().SetLocalScale(Vector3::One() * 2);
    ScheduleUndo(*this, "Unshrink", time);
}

void Car_old::Shrink() {
    GetTransform().SetLocalScale(Vector3::One() * ShrunkScale);
}

void Car_old::Unshrink() {
    GetTransform().SetLocalScale(Vector3::One());
}

void Car_old::ShrinkAll() {
    // Sets a fixed scale, so unlike SlowDown a second call shrinks nothing further.
    for (Car_old* enemy : Enemies()) enemy->Shrink();
}

void Car_old::OilLeak(const SceneObject& patch, float time) {
    oilTemplate = &patch;
    // Three seconds give six patches. A new leak replaces the count of a running one instead of
    // adding to it.
    oilCount = RoundToInt(time / OilPeriod);
    DelayedCalls::Cancel(*this, "Oil");
    DelayedCalls::Repeat(*this, "Oil", OilPeriod, OilPeriod);
}

void Car_old::Oil() {
    // The repetition ends itself on the first call after the last patch.
    if (oilCount <= 0) return DelayedCalls::Cancel(*this, "Oil");
    --oilCount;
    const Vector3 position = GetTransform().Position();
    // The fixed height keeps the patch at road level even when the car is in the air or scaled.
    const Vector3 behind = Vector3(position.x, 0.05f, position.z) - GetTransform().Forward() * 4;
    Instantiate(*oilTemplate, {behind, Quaternion::Euler(90, 0, float(Random::Shared().Below(360)))});
}

void Car_old::Paint(Color color) {
    if (paint > 0 && !paintTrails.empty()) {
        // One trail is enough to ask, since all of them were given the same colour. Wet red and
        // new green add up to yellow.
        const Color wet = paintTrails.front()->StartColor();
        color = {color.r + wet.r, color.g + wet.g, color.b + wet.b, color.a + wet.a};
    }
    color = {Clamp01(color.r), Clamp01(color.g), Clamp01(color.b), color.a};
    // Restarts the fading that the base class counts down in its frame.
    paint = 1;
    for (Trail* trail : std::exchange(paintTrails, {})) trail->Detach();
    for (Transform* point : paintPoints) {
        paintTrails.push_back(Instantiate(*paintTrail, point));
        paintTrails.back()->SetColor(color);
    }
}

// ---- Weapons

void Car_old::Aim() {
    constexpr float Reach = 100;  // m
    if (Controller::GameState() != Controller::GameStates::Game) return;
    for (Transform* gun : muzzle) {
        const Car_old* nearest = nullptr;
        // Starting from the reach leaves out enemies at 100 m or more; with none nearer, the gun
        // keeps its direction.
        float least = Reach;
        for (const Car_old* enemy : Enemies()) {
            const float distance = Distance(enemy->GetTransform().Position(), gun->Position());
            if (distance >= least) continue;
            least = distance;
            nearest = enemy;
        }
        if (nearest) gun->LookAt(nearest->GetBody().WorldCenterOfMass());
    }
}

void Car_old::Instancing() {
    if (onDrift && drift < DriftThreshold) return;
    const Transform& from = muzzle.empty() ? GetTransform() : *GetRandomItem(muzzle);
    const SceneObject* shot = Instantiate(*shotTemplate, {from.Position(), from.Rotation()});
    if (auto* collider = shot->Get<Collider>(); ignore && collider && coll) collider->Ignore(*coll);
}

// Near 0 the angles become signed, so a range across 0 is in order again: 300 limited to 330 up to
// 30 becomes -60 in -30 to 30, gives -30 and returns as 330.
float Car_old::ClampAngle(float angle, float min, float max) {
    if (angle < 90 || angle > 270) {
        for (float* degrees : {&angle, &min, &max})
            if (*degrees > 180) *degrees -= 360;
    }
    angle = angle < min ? min : std::min(angle, max);
    return angle < 0 ? angle + 360 : angle;
}

}  // namespace Vrumble::Legacy
