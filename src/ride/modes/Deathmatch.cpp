#include "ride/modes/Deathmatch.h"

namespace Vrumble {

DEFINE_TYPE(Deathmatch, BASES(GameMode))

}  // namespace Vrumble
