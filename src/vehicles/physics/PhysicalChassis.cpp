/*
 * Pairs wheels by their parent into axles and passes each command on to them. `Valididate` has to
 * come first: it builds the list that `SetSteerAxle` limits its index to, and `SteerAxle` reads
 * that list without a check.
 */
#include "vehicles/physics/PhysicalChassis.h"

#include <algorithm>

#include "engine/base/OrderedMap.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

void PhysicalChassis::Valididate(const std::vector<WheelCollider*>& wheels) {
    OrderedMap<const Transform*, std::vector<WheelCollider*>> byParent;
    for (WheelCollider* wheel : wheels) byParent[wheel->GetTransform().Parent()].push_back(wheel);

    // A car may be made facing any way, so the world's left isn't its own.
    const auto bySide = [](const WheelCollider* first, const WheelCollider* second) {
        return first->GetTransform().LocalPosition().x - second->GetTransform().LocalPosition().x;
    };
    // Four wheels need exactly two parents. On a mismatch the axles stay as they were.
    if (byParent.size() != wheels.size() / 2)
        return Console::Error("Invalid elements hierarhy: any wheel pair must have common parent!");
    axles.clear();
    for (const auto& [parent, pair] : byParent)
        if (pair.size() == 2) axles.emplace_back(pair[0], pair[1], bySide);
}

std::vector<WheelCollider*> PhysicalChassis::AsEnumerable() const {
    std::vector<WheelCollider*> wheels;
    ForEach([&](const PhysicalAxle& axle) { wheels.insert(wheels.end(), {axle.left.Get(), axle.right.Get()}); });
    // A wheel that is gone gives null, and the callers use each entry without a check.
    std::erase(wheels, nullptr);
    return wheels;
}

void PhysicalChassis::Init(const ChassisStats& value) {
    // The wheels already carry the old grip, so they get only the ratio: going from 1 to 1.5
    // multiplies by 1.5. `stats` must still hold the old values here.
    for (const PhysicalAxle& axle : axles) axle.SetGrip(value.grip / stats.grip, value.drift);
    stats = value;
}

void PhysicalChassis::SetSteerAxle(int index) {
    // With two axles, 5 becomes 1 and -1 becomes 0. With none, the upper limit is -1, and the
    // outer `max` still gives 0.
    steerAxleIndex = std::size_t(std::max(0, std::min(index, int(axles.size()) - 1)));
}

bool PhysicalChassis::IsValid() const {
    // `all_of` is true for an empty list, hence the first test.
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
    // With a maximum of 30 degrees, a deviance of 0.1 and a coefficient of 0.5, the angle is 15
    // and the delta 1.5: left 13.5, right 16.5.
    const float angle = stats.maxSteerAngle * coefficient;
    Steer(angle, angle * stats.steerDeviance);
}

void PhysicalChassis::SetWheelLayer(int layer) const {
    for (WheelCollider* wheel : AsEnumerable()) wheel->Owner().SetLayer(layer);
}

void PhysicalChassis::SetEnabled(bool value) const {
    for (WheelCollider* wheel : AsEnumerable()) wheel->SetEnabled(value);
}

}  // namespace Vrumble
