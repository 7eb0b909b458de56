/*
 * Registers UIController as a component type without reflected fields.
 */
#include "devtools/mapbuilder/UIController.h"

namespace Vrumble {

DEFINE_TYPE(UIController, BASES(Component))

}  // namespace Vrumble
