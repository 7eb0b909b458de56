/*
 * Registers the two tile fields that Locations hands out in order.
 */
#include "ui/menu/setup/DoubleLocationBlock.h"

#include "ui/menu/setup/LocationView.h"

namespace Vrumble {

DEFINE_TYPE(DoubleLocationBlock, BASES(BaseUIItem) FIELDS(locationView1, locationView2))

}  // namespace Vrumble
