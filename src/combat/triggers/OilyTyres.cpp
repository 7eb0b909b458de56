/*
 * Puts a short-lived component on a car, which cuts the grip at once, forces a turn in every
 * physics step and gives the grip back when it is destroyed. It has to be made through the static
 * method, which fills in the car and the turn rate.
 */
#include "combat/triggers/OilyTyres.h"

#include <algorithm>
#include <numbers>

#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/physics/PhysicalChassis.h"

namespace Vrumble {

DEFINE_TYPE(OilyTyres, BASES(Component))

namespace {

constexpr float OilyGrip = 1.f / 32;  ///< a power of two, so that dividing gives the very same grip back

}  // namespace

bool OilyTyres::Coat(VehicleController& car, float seconds, float spin) {
    VehiclePhysicalModel* model = car.PhysicalModel();
    // One coat at a time keeps the grip from being cut twice.
    if (!model || !model->Chassis() || !model->IsGrounded() || car.Get<OilyTyres>()) return false;
    auto& tyres = *car.Owner().Add<OilyTyres>();
    const float side = Random::Shared().Below(2) == 0 ? -1 : 1;
    tyres.car = &car;
    // Speed beyond full counts as full. A spin of 300 at half speed is 150 degrees, or about 2.62
    // radians, a second.
    tyres.turnRate = side * spin * std::min(car.GetSpeedCoeff(), 1.f) * std::numbers::pi_v<float> / 180;
    tyres.MultiplyGrip(OilyGrip);
    DestroyAfter(&tyres, seconds);
    return true;
}

void OilyTyres::OnPhysicsStep() {
    if (!CarExtensions::IsInGame(car)) return;
    const Vector3 now = car->GetBody()->AngularVelocity();
    // Only the turn about the vertical axis is replaced; the car keeps its own pitch and roll.
    car->GetBody()->SetAngularVelocity({now.x, turnRate, now.z});
}

void OilyTyres::OnDestroy() {
    MultiplyGrip(1 / OilyGrip);
}

void OilyTyres::MultiplyGrip(float factor) const {
    const PhysicalChassis* chassis = car && car->PhysicalModel() ? car->PhysicalModel()->Chassis() : nullptr;
    // This also runs on destruction, when the car or its chassis may be gone already.
    if (!chassis || !chassis->IsValid()) return;
    for (const PhysicalAxle& axle : chassis->Axles()) axle.SetGrip(factor, axle.left->SlideTime());
}

}  // namespace Vrumble
