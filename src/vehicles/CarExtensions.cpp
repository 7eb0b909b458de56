/*
 * Answers questions about cars, starting from a controller, a physics body, a collider or an
 * object that was hit. Bodies are looked up in VehicleRegistry, and the collider versions turn
 * triggers away before they ask about the body. Questions about physics go through the car's
 * physical model and its chassis, either of which may be missing.
 */
#include "vehicles/CarExtensions.h"

#include <algorithm>

#include "core/names/Literals.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/graphics/Renderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Collision.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Transform.h"
#include "vehicles/VehicleController.h"
#include "vehicles/VehicleExtensions.h"
#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::CarExtensions {

bool IsInGame(const VehicleController* car) {
    // Validity is checked first, because the pointer is used right after it.
    return VehicleExtensions::IsValid(car) && !car->IsDestroyed();
}

VehicleController* GetCar(const Body* body) {
    VehicleController* vehicle = nullptr;
    // The returned answer isn't needed: the pointer stays null unless the registry fills it in,
    // and null means that the body is no vehicle.
    VehicleRegistry::IsVehicle(body, vehicle);
    return vehicle;
}

VehicleController* GetCar(const Collider& collider) {
    // A trigger is only a zone, so touching one doesn't count as touching the car it belongs to.
    return collider.IsTrigger() ? nullptr : GetCar(collider.GetBody());
}

bool IsPlayer(const Body* body) {
    return VehicleRegistry::IsPlayer(body);
}

bool IsPlayer(const Collider& collider) {
    return !collider.IsTrigger() && IsPlayer(collider.GetBody());
}

bool IsPlayerControlled(const VehicleController* car) {
    return car && IsPlayer(car->GetBody());
}

bool IsSeen(const VehicleController& car) {
    const auto isVisible = [](const Renderer* renderer) { return renderer && renderer->IsVisible(); };
    // One visible renderer is enough; a car without a view goes on to the test of its position.
    if (car.View() && std::ranges::any_of(car.View()->Renderers(), isVisible)) return true;
    // What bursts has lost its look by the time that others hear of the crash.
    return PhysicsExtensions::IsInCameraViewport(car.GetTransform().Position(), 0);
}

bool IsGrounded(const VehicleController& car) {
    VehiclePhysicalModel* model = car.PhysicalModel();
    const PhysicalChassis* chassis = model ? model->Chassis() : nullptr;
    // The left wheel of the first axle answers for the whole car. Without a valid chassis the car
    // counts as not grounded.
    return chassis && chassis->IsValid() && chassis->Axles().front().left->IsGrounded();
}

// Tests a small ball at the given distance behind the car's centre, not the way there: with 3,
// only what lies within 0.25 m of that point can block. Without a physical model the answer is no.
bool IsBackwardAvailable(const VehicleController& car, float distance) {
    constexpr float Radius = 0.25f;  // m
    const VehiclePhysicalModel* model = car.PhysicalModel();
    if (!model) return false;
    const Transform& place = model->GetTransform();
    // Half way up the car: its own place is on the road, which would always be found.
    const Vector3 behind = place.ToWorld(model->GetBounds().center) - place.Forward() * distance;
    // The car's own colliders don't block it, nor do triggers or the layer of destroyed things. If
    // nothing is found, the way is free.
    return std::ranges::all_of(
        Physics::OverlapSphere(behind, Radius, AllLayers & ~Layers({Literals::LAYER::DESTROYED}), Triggers::Ignored),
        [&](const Collider* found) { return found->GetBody() == car.GetBody(); });
}

void SetAsPreview(const VehicleController& car) {
    VehiclePhysicalModel* model = car.PhysicalModel();
    Body* body = model ? model->GetBody() : nullptr;
    if (!body) return;
    body->SetDetection(Detection::Discrete);
    // A kinematic body isn't moved by forces or gravity, so the preview stays where it is put.
    body->SetKinematic(true);
    if (const PhysicalChassis* chassis = model->Chassis()) chassis->SetEnabled(false);
}

float GetDamageTLCoefficient(const Collision& collision) {
    return GetDamageTLCoefficient(*collision.object);
}

bool IsDamager(const SceneObject& object) {
    return object.Tag() != Literals::TAG::Ground && object.Tag() != Literals::TAG::Ignore;
}

float GetDamageTLCoefficient(const SceneObject& object) {
    // Ground and ignored objects give 0 whatever their layer, so the addition below can't lift
    // them.
    if (!IsDamager(object)) return 0;
    const std::string& tag = object.Tag();
    // The tag gives the base and the layer may add 2: a Damage object on the UNDESTRUCTABLE layer
    // gives 5 + 2 = 7, an AI object elsewhere 6, and one with another tag 1.
    const float byTag = tag == Literals::TAG::Damage ? 5 : tag == Literals::TAG::AI ? 6 : 1;
    return byTag + (object.Layer() == Literals::LAYER::UNDESTRUCTABLE ? 2 : 0);
}

}  // namespace Vrumble::CarExtensions
