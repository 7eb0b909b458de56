/*
 * Registers the options' type with its state, text and colours.
 */
#include "ui/framework/buttons/ComingSoonOptions.h"

namespace Vrumble {

DEFINE_TYPE(ComingSoonOptions, FIELDS(_targetState, _infoText, _colorBlock))

}  // namespace Vrumble
