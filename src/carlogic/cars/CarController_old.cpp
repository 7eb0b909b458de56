/*
 * Runs a car whose engine works on a plain list of wheels, and converts its tuning to and from a
 * flat config. The base's OnCreate calls CreateEngine, which takes an engine from a holder or
 * wraps a copy of the car's own stats. Collisions arrive through the receivers that OnCreate
 * subscribes to, and CalculateDamage weighs each by the part that was hit. GetConfig and
 * ApplyConfig use the same speed factor in opposite directions.
 */
#include "carlogic/cars/CarController_old.h"

#include <utility>

#include "carlogic/configs/FrictionCurveConfig.h"
#include "carlogic/configs/RigidbodyConfig.h"
#include "carlogic/engines/EngineHolder.h"
#include "carlogic/wheels/Chassis.h"
#include "carlogic/wheels/NonAxleChassis.h"
#include "carlogic/wheels/Wheel.h"
#include "core/logs/Log.h"
#include "engine/base/Error.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collision.h"
#include "engine/scene/SceneObject.h"
#include "world/interaction/eventors/DamagableCollider.h"
#include "world/interaction/eventors/DamageReciever.h"

namespace Vrumble {

DEFINE_TYPE(CarController_old, BASES(CarBehaviour) FIELDS(stats, specificParts))

const std::vector<Handle<Wheel>>& CarController_old::Wheels() const {
    // The unchecked cast rests on CreateEngine, which refuses any other chassis.
    return static_cast<const NonAxleChassis*>(GetChassis())->Wheels();
}

std::unique_ptr<IEngine> CarController_old::CreateEngine() {
    // The type is tested first because Wheels() casts without a check. A missing chassis fails
    // here too, and the demand for at least one wheel is what lets GetConfig take the front one.
    if (!dynamic_cast<NonAxleChassis*>(GetChassis()) || Wheels().empty())
        throw DataError(Name() + " needs a NonAxleChassis with wheels");
    std::unique_ptr<IEngine> result;
    if (const auto* holder = Get<EngineHolder>()) {
        result = holder->GetEngine();
    } else {
        auto own = std::make_unique<CarStats>();
        // The engine gets a copy: from here on Stats() leads to the engine's values, and the car's
        // own field no longer follows them.
        own->values = stats;
        for (const Handle<Wheel>& wheel : Wheels()) wheel->MaxSpeed(stats.maxSpeed);
        result = std::move(own);
    }
    result->InitEngine({.rigidbody = Get<Body>(), .wheels = Wheels()});
    return result;
}

void CarController_old::OnCreate() {
    CarBehaviour::OnCreate();
    if (specificParts.empty())
        for (DamagableCollider* part : Owner().GetAllInChildren<DamagableCollider>()) specificParts.push_back(part);

    std::vector<DamageReciever*> receivers = Owner().GetAllInChildren<DamageReciever>();
    // OnCollisionEnter is empty in this class, so without at least one receiver no collision would
    // reach Vrumble.
    if (receivers.empty()) receivers.push_back(Owner().Add<DamageReciever>());
    // Each receiver's coefficient is copied once, here; changing it later has no effect on the
    // car.
    for (DamageReciever* receiver : receivers)
        Own(receiver->OnEvent.Add([this, coefficient = receiver->DamageCoefficient()](const Collision& collision) {
            Vrumble(collision, coefficient);
        }));
}

void CarController_old::OnPhysicsStep() {
    if (Ignition()) GetOldEngine().PhysicsStep(GetEngine().GetDrivingInput());
}

float CarController_old::CalculateDamage(const Collision& collision) {
    const float damage = CarBehaviour::CalculateDamage(collision);
    if (collision.contacts.empty()) return damage;
    // Only the first contact counts, and the first part in the list that matches it: damage of 4
    // on a part with 1.5 becomes 6. This comes on top of the receiver's coefficient.
    for (const DamagableCollider* part : specificParts)
        if (part && part->IsEntrantOfContact(collision.contacts.front())) return damage * part->DamageCoefficient();
    return damage;
}

CarStatsSettings& CarController_old::Stats() {
    // The engine's type decides. For one that isn't a CarStats, reads and writes go to the car's
    // own field.
    auto* own = dynamic_cast<CarStats*>(&GetEngine());
    return own ? own->values : stats;
}

CarConfig_prev CarController_old::GetConfig() const {
    const auto* own = dynamic_cast<const CarStats*>(&GetEngine());
    const CarStatsSettings& values = own ? own->values : stats;
    const Body& body = *GetBody();
    CarConfig_prev config;
    config.integrity = GetOldHull().Stats().integrity;
    config.armor = GetOldHull().Stats().armor;
    // Measured from the template's centre: a height of 0.3 where the template has 0.5 is stored as
    // -0.2.
    config.centerOfMassOffset = body.CenterOfMass() - DefaultCenterOfMass();
    config.mass = body.Mass();
    config.drag = body.Drag();
    config.angularDrag = body.AngularDrag();
    config.maxTorque = values.maxTorque;
    config.maxSpeed = values.maxSpeed * CarStats::SPEED_MULTIPLIER;
    config.maxSteerAngle = values.maxSteerAngle;
    config.steer_speedCutoff = values.MaxSpeedWhenMaxSteer;
    config.steer_torqueCutoff = values.MaxTorqueWhenMaxSteer;
    // The first wheel speaks for all, as ApplyConfig gives every wheel the same curves. If its
    // handle is empty, the config keeps its default friction.
    if (const Wheel* first = Wheels().front()) {
        config.forwardFriction = FrictionCurveConfig::Capture(first->ForwardFriction());
        config.sidewaysFriction = FrictionCurveConfig::Capture(first->SidewaysFriction());
    }
    return config;
}

void CarController_old::ApplyConfig(const CarConfig_prev& config) {
    GetOldHull().SetStats({config.integrity, config.armor});
    RigidbodyConfig{config.mass, config.drag, config.angularDrag, config.centerOfMassOffset}.Apply(*this);

    CarStatsSettings& values = Stats();
    values.maxSpeed = config.maxSpeed / CarStats::SPEED_MULTIPLIER;
    values.maxTorque = config.maxTorque;
    values.maxSteerAngle = config.maxSteerAngle;
    values.MaxTorqueWhenMaxSteer = config.steer_torqueCutoff;
    values.MaxSpeedWhenMaxSteer = config.steer_speedCutoff;
    for (Wheel* wheel : Wheels())
        if (wheel) wheel->InitValues(config.forwardFriction.ToCurve(), config.sidewaysFriction.ToCurve());
    Log::Console("config cuccesfully loaded", true);
}

}  // namespace Vrumble
