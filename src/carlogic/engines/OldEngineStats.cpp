/*
 * Registers the stats as arcade engine stats with Asskid added.
 */
#include "carlogic/engines/OldEngineStats.h"

namespace Vrumble {

DEFINE_TYPE(OldEngineStats, BASES(ArcadeEngineStats) FIELDS(Asskid))

}  // namespace Vrumble
