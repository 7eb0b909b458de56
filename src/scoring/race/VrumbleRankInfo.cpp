/*
 * Registers the fields of a rank entry with the reflection system.
 */
#include "scoring/race/VrumbleRankInfo.h"

namespace Vrumble {

DEFINE_TYPE(VrumbleRankInfo, FIELDS(place, user_name, score, is_player))

}  // namespace Vrumble
