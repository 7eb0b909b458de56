/*
 * Hands out the wheels as base pointers, leaving out empty handles, and derives one RPM
 * coefficient from them.
 */
#include "carlogic/wheels/NonAxleChassis.h"

#include "carlogic/wheels/AbstractWheel.h"
#include "carlogic/wheels/Wheel.h"

namespace Vrumble {

DEFINE_TYPE(NonAxleChassis, BASES(Chassis) FIELDS(wheels))

std::vector<AbstractWheel*> NonAxleChassis::AllWheels() const {
    std::vector<AbstractWheel*> result;
    for (Wheel* wheel : wheels)
        if (wheel) result.push_back(wheel);
    return result;
}

float NonAxleChassis::AverageRPMCoeff() const {
    float sum = 0;
    for (const AbstractWheel* wheel : AllWheels()) sum += wheel->RpmCoeff();
    // Without any wheel slots the result is 0, as 0 / 0 would be NaN.
    return wheels.empty() ? 0 : sum / float(wheels.size());
}

}  // namespace Vrumble
