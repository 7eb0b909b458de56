/*
 * Registers the asset type with its three fields, without further logic.
 */
#include "legacy/missions/MissionData_legacy.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(MissionData_legacy, BASES(Asset) FIELDS(counts, start, step))

}  // namespace Vrumble::Legacy
