/*
 * Names AnimationEnd, which raises AnimationEnded, in the component's type definition.
 */
#include "core/components/AnimationEndTrigger.h"

namespace Vrumble {

DEFINE_TYPE(AnimationEndTrigger, BASES(Component) CALLS(AnimationEnd))

}  // namespace Vrumble
