/*
 * Defines the type of a bar that stores numbers and draws nothing.
 */
#include "ui/framework/bars/DummyProgressbar.h"

namespace Vrumble {

DEFINE_TYPE(DummyProgressbar, BASES(Progressbar))

}  // namespace Vrumble
