#include "ride/modes/Story.h"

namespace Vrumble {

DEFINE_TYPE(Story, BASES(GameMode))

}  // namespace Vrumble
