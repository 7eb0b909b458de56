#include "vehicles/physics/PhysicalChassis.h"

#include <algorithm>

#include "engine/base/OrderedMap.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

void PhysicalChassis::FindAxles(const SceneObject& car) {
    OrderedMap<const Transform*, std::vector<WheelCollider*>> byParent;
    for (WheelCollider* wheel : car.GetAllInChildren<WheelCollider>(true))
        byParent[wheel->GetTransform().Parent()].push_back(wheel);

    axles.clear();
    for (auto& [parent, wheels] : byParent) {
        if (wheels.size() != 2) {
            Console::Error("Invalid elements hierarhy: any wheel pair must have common parent!");
            continue;
        }
        const auto side = [&](const WheelCollider* wheel) {
            return car.GetTransform().ToLocal(wheel->GetTransform().Position()).x;
        };
        std::ranges::stable_sort(wheels, {}, side);
        axles.push_back({wheels[0], wheels[1]});
    }
}

void PhysicalChassis::Init(const ChassisStats& value) {
    for (const PhysicalAxle& axle : axles) axle.SetGrip(value.grip / stats.grip, value.drift);
    stats = value;
}

void PhysicalChassis::SetSteerAxle(int index) {
    steerAxle = std::size_t(std::max(0, std::min(index, int(axles.size()) - 1)));
}

bool PhysicalChassis::IsValid() const {
    return !axles.empty() && std::ranges::all_of(axles, &PhysicalAxle::IsValid);
}

bool PhysicalChassis::IsGrounded() const {
    return std::ranges::any_of(axles, &PhysicalAxle::IsGrounded);
}

void PhysicalChassis::Drive(float torque) const {
    for (const PhysicalAxle& axle : axles) axle.Drive(torque);
}

void PhysicalChassis::Brake(float torque) const {
    for (const PhysicalAxle& axle : axles) axle.Brake(torque);
}

void PhysicalChassis::Steer(float coefficient) const {
    const float angle = stats.maxSteerAngle * coefficient;
    axles[steerAxle].Steer(angle, angle * stats.steerDeviance);
}

void PhysicalChassis::SetWheelLayer(int layer) const {
    for (const PhysicalAxle& axle : axles) {
        if (!axle.IsValid()) continue;
        axle.left->Owner().SetLayer(layer);
        axle.right->Owner().SetLayer(layer);
    }
}

void PhysicalChassis::SetEnabled(bool value) const {
    for (const PhysicalAxle& axle : axles) {
        if (axle.left) axle.left->SetEnabled(value);
        if (axle.right) axle.right->SetEnabled(value);
    }
}

}  // namespace Vrumble
