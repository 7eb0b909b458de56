/*
 * Works out a tyre's hold from its slip, in either direction.
 */
#include "engine/physics/FrictionCurve.h"

#include <cmath>

#include "engine/math/Numbers.h"

namespace Engine {

DEFINE_TYPE(FrictionCurve, FIELDS(extremumSlip, extremumValue, asymptoteSlip, asymptoteValue, stiffness))

float FrictionCurve::Hold(float slip) const {
    const float beyond = std::abs(slip) - extremumSlip;
    if (beyond <= 0) return stiffness * extremumValue;
    const float fall = asymptoteSlip - extremumSlip;
    // Without a stretch to fall over, the hold drops at once and nothing is divided by zero.
    const float t = fall > 0 ? Clamp01(beyond / fall) : 1;
    // Eased at both ends: with the defaults, slip 0.6 gives t = 0.5 and a hold of 0.75.
    return stiffness * Lerp(extremumValue, asymptoteValue, t * t * (3 - 2 * t));
}

}  // namespace Engine
