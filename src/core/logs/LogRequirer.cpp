#include "core/logs/LogRequirer.h"

namespace Vrumble {

DEFINE_TYPE(LogRequirer, BASES(Component))

}  // namespace Vrumble
