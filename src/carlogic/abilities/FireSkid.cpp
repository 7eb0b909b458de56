/*
 * Registers the ability with its tuning data; the speed test is in the header.
 */
#include "carlogic/abilities/FireSkid.h"

namespace Vrumble {

DEFINE_TYPE(FireSkid, BASES(Ability) FIELDS(data))

}  // namespace Vrumble
