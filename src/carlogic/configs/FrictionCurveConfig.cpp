/*
 * Registers the five numbers of a tyre's friction curve and reports how two such curves differ.
 */
#include "carlogic/configs/FrictionCurveConfig.h"

#include "carlogic/configs/ConfigExtensions.h"

namespace Vrumble {

DEFINE_TYPE(FrictionCurveConfig, FIELDS(extremumSlip, extremumValue, asymptoteSlip, asymptoteValue, stiffness))

std::string FrictionCurveConfig::GetDifferencesInfo(const FrictionCurveConfig& other) const {
    // No separator follows the last entry unless it ends a line of three. Differences below 0.01
    // are dropped, so a stiffness of 1 against 1.005 counts as equal.
    return ConfigExtensions::Report({{"extremumSlip", other.extremumSlip - extremumSlip},
                                     {"extremumValue", other.extremumValue - extremumValue},
                                     {"asymptoteSlip", other.asymptoteSlip - asymptoteSlip},
                                     {"asymptoteValue", other.asymptoteValue - asymptoteValue},
                                     {"stiffness", other.stiffness - stiffness}},
                                    false);
}

}  // namespace Vrumble
