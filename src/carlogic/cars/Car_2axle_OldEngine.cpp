/*
 * Runs a two-axle car from its engine and chassis. In each physics step the engine turns the
 * driving input into a torque, which the chassis gets together with the steering. Configurations
 * are captured from and applied to this car through `CarConfig`.
 */
#include "carlogic/cars/Car_2axle_OldEngine.h"

#include "carlogic/wheels/BiaxialChassis.h"
#include "carlogic/wheels/Chassis.h"
#include "engine/base/Error.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/driving/DrivingInput.h"

namespace Vrumble {

DEFINE_TYPE(Car_2axle_OldEngine, BASES(CarBehaviour) FIELD_AS("engine", engineStats))

std::unique_ptr<IEngine> Car_2axle_OldEngine::CreateEngine() {
    if (!dynamic_cast<BiaxialChassis*>(GetChassis())) throw DataError(Name() + " needs a BiaxialChassis");
    auto result = std::make_unique<OldEngine>(engineStats);
    // The engine gets no wheels, because its torque reaches them through the chassis in
    // `OnPhysicsStep`.
    result->InitEngine({.rigidbody = Get<Body>(), .wheels = {}});
    return result;
}

CarConfig Car_2axle_OldEngine::GetConfig() const {
    return CarConfig::Capture(*this);
}

void Car_2axle_OldEngine::ApplyConfig(const CarConfig& config) {
    config.Apply(*this);
}

void Car_2axle_OldEngine::OnIgnition(bool isOn) {
    Chassis& gear = *GetChassis();
    if (isOn) return gear.ReleaseBrakes();
    // `OnPhysicsStep` sends nothing once the ignition is off, so the last torque and steering have
    // to be cleared here.
    gear.Drive(0);
    gear.Steer(0);
    gear.Brake();
}

void Car_2axle_OldEngine::OnPhysicsStep() {
    if (!Ignition() || IsDestroyed()) return;
    IEngine& motor = GetOldEngine();
    const DrivingInput input = motor.GetDrivingInput();
    // The step comes before `Torque()` is read, so that the chassis gets the torque for this
    // input.
    motor.PhysicsStep(input);
    GetChassis()->Drive(motor.Torque());
    GetChassis()->Steer(input.steer);
}

}  // namespace Vrumble
