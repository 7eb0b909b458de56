/*
 * Registers the abstract bases of instant and animated handlers as types.
 */
#include "ui/framework/views/ShowHideHandler.h"

namespace Vrumble {

DEFINE_TYPE(ShowHideHandler, BASES(DisposableBehaviour))
DEFINE_TYPE(AnimatedShowHideHandler, BASES(ShowHideHandler))

}  // namespace Vrumble
