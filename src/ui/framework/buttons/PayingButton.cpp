/*
 * Registers a component without state or behaviour, whose presence alone matters.
 */
#include "ui/framework/buttons/PayingButton.h"

namespace Vrumble {

DEFINE_TYPE(PayingButton, BASES(Component))

}  // namespace Vrumble
