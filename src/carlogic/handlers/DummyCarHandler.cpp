/*
 * Registers the handler of parked cars as a CarHandler.
 */
#include "carlogic/handlers/DummyCarHandler.h"

namespace Vrumble {

DEFINE_TYPE(DummyCarHandler, BASES(CarHandler))

}  // namespace Vrumble
