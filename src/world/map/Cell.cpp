#include "world/map/Cell.h"

namespace Vrumble {

DEFINE_TYPE(Cell, FIELDS(col, row))

}  // namespace Vrumble
