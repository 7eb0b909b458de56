/*
 * Registers the abstract asset type that the driving demeanors derive from.
 */
#include "carlogic/ai/AIDemeanor.h"

namespace Vrumble {

DEFINE_TYPE(AIDemeanor, BASES(Asset))

}  // namespace Vrumble
