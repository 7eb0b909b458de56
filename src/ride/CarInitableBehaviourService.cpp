#include "ride/CarInitableBehaviourService.h"

namespace Vrumble {

DEFINE_TYPE(CarInitableBehaviourService, BASES(DisposableBehaviour))

}  // namespace Vrumble
