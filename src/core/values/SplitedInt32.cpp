/*
 * Shows the two halves to reflection as separate properties instead of the packed number.
 */
#include "core/values/SplitedInt32.h"

namespace Vrumble {

DEFINE_TYPE(SplitedInt32, PROPERTY("First", First, SetFirst) PROPERTY("Second", Second, SetSecond))

}  // namespace Vrumble
