/*
 * Registers the hull's two values, marking only the integrity as needed.
 */
#include "vehicles/stats/HullStats.h"

namespace Vrumble {

DEFINE_TYPE(HullStats, FIELDS(integrity, armor) NEEDED(integrity))

}  // namespace Vrumble
