#include "scoring/RatingInitializer.h"

namespace Vrumble {

DEFINE_TYPE(RatingInitializer, BASES(Component))

}  // namespace Vrumble
