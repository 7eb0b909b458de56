/*
 * Registers a car's stats as three nested records.
 */
#include "vehicles/stats/ArcadeCarStats.h"

namespace Vrumble {

DEFINE_TYPE(ArcadeCarStats, FIELDS(hull, engine, chassis))

}  // namespace Vrumble
