#include "combat/powerups/PowerupStorage.h"

namespace Vrumble {

DEFINE_TYPE(PowerupStorage, BASES(Component))

}  // namespace Vrumble
