/*
 * Takes an older car from assembly to wreck. OnCreate builds the hull and engine and hands them to
 * the vehicle. A collision then goes through Vrumble, which scales it into damage, to TakeDamage,
 * and a fatal result calls Crash; OnHullCrash carries out what follows. Once the crash time is set
 * the car counts as destroyed, so it refuses to start and takes no more damage. Spinning and
 * giving way to other cars wait for the next frame.
 */
#include "carlogic/cars/CarBehaviour.h"

#include <algorithm>

#include "carlogic/cars/CarMetaInfo.h"
#include "carlogic/handlers/CarHandler.h"
#include "carlogic/wheels/Chassis.h"
#include "core/logs/Log.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Collision.h"
#include "engine/physics/ForceMode.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/IVehicleView.h"
#include "vehicles/damage/DamageEffects.h"
#include "vehicles/damage/DamageSource.h"
#include "vehicles/driving/DrivingInput.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

DEFINE_TYPE(CarBehaviour, BASES(VehicleController) FIELDS(modelName) FIELD_AS("hull", hullStats)
                              FIELDS(chassis, NormalCrashAnyway, crashTemplate, centerOfMass)
                                  FIELD_AS("coefficients", customCoefficients) CALLS(SetIgnition))

namespace {

Log& OlderCarsLog() {
    static FirstUse<Log> log("cars", Log::Options::Create_16KB());
    log->SetWriteInstantly(false);
    return log;
}

}  // namespace

void CarBehaviour::Print(std::string message) {
    OlderCarsLog().AddLines({std::move(message)});
}

void CarBehaviour::ReleaseLog() {
    OlderCarsLog().ReleaseAllInfo("CarBehaviour");
}

std::string CarBehaviour::ModelName() const {
    if (!IsBlank(modelName)) return modelName;
    const auto* info = Get<CarMetaInfo>();
    return info ? info->ModelName() : FormatName(Name());
}

// Cuts up to the first underscore only: "Cars_Stag_2" gives "Stag_2", and a name without one keeps
// its start.
std::string CarBehaviour::FormatName(std::string_view name) {
    if (const std::size_t end = name.find('_'); end != name.npos) name.remove_prefix(end + 1);
    return Replace(name, "(Clone)", "");
}

void CarBehaviour::OnCreate() {
    modelName = ModelName();  // the registry renames the object
    // Has to come before CreateEngine runs below, because an override may build the engine from
    // the chassis, as CarController_old does.
    if (!chassis) chassis = GetInChildren<Chassis>();
    VehicleParts parts{.representation = {modelName, Get<VehiclePhysicalModel>(), GetInChildren<IVehicleView>()},
                       .hull = std::make_unique<OldHull>(hullStats),
                       .engine = CreateEngine()};
    Assemble(std::move(parts));
    GetBody()->SetCenterOfMass(centerOfMass);
    GetEngine().SetDrivingInput(DrivingInput::CreateForward(0));
    // Entries whose collider is unset are skipped, but a negative coefficient throws out of
    // OnCreate.
    for (const auto& [collider, coefficient] : customCoefficients)
        if (collider) SetCustomCoefficientFrom(*collider, coefficient);
}

void CarBehaviour::SetIgnition(bool value) {
    // Asking for the present state does nothing, so OnIgnition hears only of changes. A destroyed
    // car can still be turned off, which OnHullCrash needs, as it sets the crash time first.
    if (value == Ignition() || (value && IsDestroyed())) return;
    if (value && !appearTime) appearTime = Time::Now();
    OnIgnition(value);
    if (value) {
        // The base's version is named outright: this class's own Launch and TurnOff call
        // SetIgnition and would recurse.
        VehicleController::Launch();
    } else {
        VehicleController::TurnOff();
    }
}

double CarBehaviour::Lifetime() const {
    // A car first started at 12 s that crashed at 40 s stays at 28; later restarts don't move the
    // beginning.
    return appearTime ? crashTime.value_or(Time::Now()) - *appearTime : 0;
}

void CarBehaviour::SetCustomCoefficientFrom(const Collider& collider, float coefficient) {
    if (coefficient < 0) throw OutOfRangeError("coefficient", "Damage coefficient cannot be negative");
    coefficients.Set(collider, coefficient).KeepForever();
}

void CarBehaviour::OnCollisionEnter(const Collision& collision) {
    Vrumble(collision);
}

// With an impulse of 500 N·s, a collider coefficient of 1, 2 for the other side and a base of 0.5,
// the damage is 500 / 100 * 1 * 2 * 0.5 = 5. When the other side's coefficient is 0, the impulse
// isn't stored and no event is raised.
void CarBehaviour::Vrumble(const Collision& collision, float baseCoefficient) {
    if (IsDestroyed() || !collision.object) return;
    const float byOther = CarExtensions::GetDamageTLCoefficient(collision);
    if (byOther == 0) return;
    // A destroyed car returns above, so after a fatal collision this keeps that collision's
    // impulse for SpinAway.
    lastImpulse = collision.impulse;
    TakeDamage({.amount = byOther * CalculateDamage(collision) * baseCoefficient,
                .source = DamageSource::FromCollision(collision)});
    // Listeners are also told when the armour let nothing through or when this very hit destroyed
    // the car.
    vrumbled.Raise(collision);
}

float CarBehaviour::CalculateDamage(const Collision& collision) {
    return GetDamageFromImpulse(collision.impulse.Length()) * GetDamageCoefficient(collision);
}

DamageResult CarBehaviour::TakeDamage(const Damage& damage) {
    if (IsDestroyed()) return {};
    const DamageResult result = Hull().TakeDamage(damage);
    if (result.effectiveAmount > 0) DamageTaked().Raise(damage);
    if (result.isFatal) Crash(damage.source);
    return result;
}

void CarBehaviour::OnHullCrash(const DamageSource& source) {
    constexpr float SightMargin = 0.05f;
    constexpr float WreckLifetime = 10;  // seconds
    if (crashTime) return;
    // Set before any event is raised, so that a handler that deals more damage finds the car
    // destroyed and can't crash it twice.
    crashTime = Time::Now();
    SetIgnition(false);
    GetBody()->SetVelocity({});

    // The player's car skips this block: it neither crashes silently nor is removed by the timer.
    if (!CarExtensions::IsPlayerControlled(this)) {
        if (!PhysicsExtensions::IsInCameraViewport(GetTransform(), SightMargin)) return SilentCrash(source);
        const auto* handler = Get<CarHandler>();
        if (source.As<CollisionDamageSource>() && !(handler && handler->Group() == CarGroup::Cop))
            Own(Streams::NextFrame().Subscribe([this](Unit) { SpinAway(); }));
        DestroyAfter(&Owner(), WreckLifetime);
    }
    Crashed().Raise(source);
    destroyed.Raise(source);
    if (chassis) chassis->CrashWheels();
    View()->OnCrash(source);
    CreateCrashEffect();
    if (SolidWreckTime()) Own(Streams::NextFrame().Subscribe([this](Unit) { BecomeWreck(); }));
}

void CarBehaviour::SilentCrash(const DamageSource& source) {
    silentlyCrashed.Raise(source);
    Destroy(&Owner());
}

void CarBehaviour::CreateCrashEffect() {
    const Vector3 position = GetTransform().Position();
    if (!crashTemplate) return DamageEffects::CreateCrashEffect(position);
    DamageEffects::CreateEffect(*crashTemplate, position, {}, {}, DamageEffects::DefaultCrashEffectDuration);
}

void CarBehaviour::SpinAway() const {
    // The torque grows with the cube of the impulse: without a limit the solver would fling the wreck out of the world.
    constexpr float MaxSpin = 7;  // radians a second
    Body& body = *GetBody();
    const float torque = std::pow(lastImpulse.Length(), 3.f);
    // Treats the cube as a torque that acts for one step. With a step of 0.02 s and a mass of
    // 1000, an impulse of 50 gives 125000 * 0.02 / 1000 = 2.5, while 100 gives 20 and is cut to 7.
    // The mass is divided out here, so the result is applied as a velocity change.
    const float spin = std::min(torque * Time::PhysicsStep() / body.Mass(), MaxSpin);
    body.AddTorque(lastImpulse.Normalized() * spin, ForceMode::VelocityChange);
}

void CarBehaviour::BecomeWreck() {
    const auto giveWay = [this] { PhysicalModel()->OnCrash(); };
    // The time is read without a test, so this may only be scheduled when SolidWreckTime has a
    // value. With 0 the wreck gives way at once; with 0.1 it stays solid that much longer.
    if (*SolidWreckTime() == 0) return giveWay();
    Own(Streams::Timer(*SolidWreckTime()).Subscribe([giveWay](Unit) { giveWay(); }));
}

}  // namespace Vrumble
