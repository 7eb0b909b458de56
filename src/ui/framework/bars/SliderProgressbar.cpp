/*
 * Defines the type of a bar that leaves its numbers to a slider.
 */
#include "ui/framework/bars/SliderProgressbar.h"

namespace Vrumble {

DEFINE_TYPE(SliderProgressbar, BASES(Progressbar) FIELDS(slider))

}  // namespace Vrumble
