/*
 * Answers for the whole car by gathering from its axles and their wheels. Axles() and AllWheels()
 * leave out what is missing, so the methods that walk these lists need no null checks. CrashWheels
 * hands the wheels to a routine that takes them off one by one.
 */
#include "carlogic/wheels/Chassis.h"

#include <algorithm>

#include "carlogic/wheels/AbstractWheel.h"
#include "carlogic/wheels/Axle.h"
#include "carlogic/wheels/SteerAxle.h"
#include "core/routines/Routines.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(Chassis, BASES(Component) FIELDS(brakeForce, steerAxle, backAxle, centerOffset))

std::vector<Axle*> Chassis::Axles() const {
    std::vector<Axle*> axles{steerAxle.Get(), backAxle.Get()};
    std::erase(axles, nullptr);
    return axles;
}

std::vector<AbstractWheel*> Chassis::AllWheels() const {
    std::vector<AbstractWheel*> wheels;
    for (const Axle* axle : Axles()) wheels.insert(wheels.end(), {axle->Wheel_L(), axle->Wheel_R()});
    // An axle returns null for a missing wheel, and callers use the entries unchecked.
    std::erase(wheels, nullptr);
    return wheels;
}

Vector3 Chassis::GetCenterOffset() const {
    Vector3 middle;
    // Half of each position adds up to the middle: z of 1.4 and -1.2 gives 0.1. A lone axle counts
    // with half its position.
    for (const Axle* axle : Axles()) middle += axle->GetTransform().LocalPosition() / 2;
    // The axles' x is left out, so only centerOffset and the chassis' own position can shift the
    // point sideways.
    return GetTransform().LocalPosition() + centerOffset + Vector3(0, middle.y, middle.z);
}

bool Chassis::IsGrounded() const {
    return std::ranges::any_of(AllWheels(), &AbstractWheel::IsGrounded);
}

float Chassis::AverageRPMCoeff() const {
    float sum = 0;
    for (const Axle* axle : Axles()) sum += axle->AverageRPMCoeff();
    // A missing axle counts as 0: one axle at 0.8 gives 0.4.
    return sum / 2;
}

bool Chassis::IsDrifting() const {
    return backAxle && backAxle->IsDrifting();
}

void Chassis::CrashWheels() {
    const std::vector<AbstractWheel*> all = AllWheels();
    // The routine outlives this call, so it owns its list, and handles show which wheels have gone
    // in the meantime.
    Run(Routines::IteratorRoutine(int(all.size()),
                                  [wheels = std::vector<Handle<AbstractWheel>>(all.begin(), all.end())](int i) {
                                      if (wheels[i]) wheels[i]->Crash();
                                  }));
}

}  // namespace Vrumble
