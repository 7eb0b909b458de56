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
#include "vehicles/damage/DamageableRegistry.h"
#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::CarExtensions {

bool IsInGame(const VehicleController* car) {
    return car && car->GetBody() && !car->IsDestroyed();
}

VehicleController* GetCar(const Body* body) {
    return dynamic_cast<VehicleController*>(DamageableRegistry::Find(body));
}

VehicleController* GetCar(const Collider& collider) {
    return collider.IsTrigger() ? nullptr : GetCar(collider.GetBody());
}

bool IsPlayer(const Body* body) {
    const VehicleController* player = VehicleRegistry::CurrentPlayer();
    return body && player && player->GetBody() == body;
}

bool IsPlayer(const Collider& collider) {
    return !collider.IsTrigger() && IsPlayer(collider.GetBody());
}

bool IsPlayerControlled(const VehicleController* car) {
    return car && IsPlayer(car->GetBody());
}

bool IsSeen(const VehicleController& car) {
    const auto isVisible = [](const Renderer* renderer) { return renderer && renderer->IsVisible(); };
    if (car.View() && std::ranges::any_of(car.View()->Renderers(), isVisible)) return true;
    // What bursts has lost its look by the time that others hear of the crash.
    return PhysicsExtensions::IsInCameraViewport(car.GetTransform().Position(), 0);
}

bool IsGrounded(const VehicleController& car) {
    VehiclePhysicalModel* model = car.PhysicalModel();
    return model && model->Chassis() && model->IsGrounded();
}

bool IsBackwardAvailable(const VehicleController& car, float distance) {
    constexpr float radius = 0.25f;  // m
    const VehiclePhysicalModel* model = car.PhysicalModel();
    if (!model) return false;
    const Transform& place = model->GetTransform();
    // Half way up the car: its own place is on the road, which would always be found.
    const Vector3 behind = place.ToWorld(model->GetBounds().center) - place.Forward() * distance;
    return std::ranges::all_of(
        Physics::OverlapSphere(behind, radius, AllLayers & ~Layers({Literals::LAYER::DESTROYED}), Triggers::Ignored),
        [&](const Collider* found) { return found->GetBody() == car.GetBody(); });
}

void SetAsPreview(const VehicleController& car) {
    VehiclePhysicalModel* model = car.PhysicalModel();
    Body* body = model ? model->GetBody() : nullptr;
    if (!body) return;
    body->SetDetection(Detection::Discrete);
    body->SetKinematic(true);
    if (const PhysicalChassis* chassis = model->Chassis()) chassis->SetEnabled(false);
}

float GetDamageTLCoefficient(const Collision& collision) {
    const std::string& tag = collision.object->Tag();
    if (tag == Literals::TAG::Ground || tag == Literals::TAG::Ignore) return 0;
    const float byTag = tag == Literals::TAG::Damage ? 5 : tag == Literals::TAG::AI ? 6 : 1;
    return byTag + (collision.object->Layer() == Literals::LAYER::UNDESTRUCTABLE ? 2 : 0);
}

}  // namespace Vrumble::CarExtensions
