#include "ride/modes/Zombie.h"

namespace Vrumble {

DEFINE_TYPE(Zombie, BASES(GameMode))

}  // namespace Vrumble
