/*
 * Registers the engine's top speed, curves and sideways drag as fields.
 */
#include "vehicles/stats/ArcadeEngineStats.h"

namespace Vrumble {

DEFINE_TYPE(ArcadeEngineStats, FIELDS(maxSpeed, torqueCurve, boostCurve, turnCurve, sidewaysDrag))

}  // namespace Vrumble
