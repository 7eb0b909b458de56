/*
 * Registers the fields of `FakerStats` for reflection under their own names.
 */
#include "ride/deathmatch/settings/FakerStats.h"

namespace Vrumble::Deathmatching {

DEFINE_TYPE(FakerStats, FIELDS(carLevel, weight, scoreIncrease, takeDamage, gainBonus, leaveSession))

}  // namespace Vrumble::Deathmatching
