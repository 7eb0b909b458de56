#include "ui/framework/lists/Layout.h"

namespace Vrumble {

DEFINE_TYPE(Layout, BASES(DisposableBehaviour))

}  // namespace Vrumble
