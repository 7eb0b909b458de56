/*
 * Registers a component that has neither fields nor overrides.
 */
#include "world/props/markers/DummyBehaviour.h"

namespace Vrumble {

DEFINE_TYPE(DummyBehaviour, BASES(Component))

}  // namespace Vrumble
