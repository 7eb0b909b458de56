#include "ui/framework/lists/ToggleItem.h"

namespace Vrumble {

DEFINE_TYPE(ToggleItem, BASES(SelectableItem<bool>) FIELDS(toggle))

}  // namespace Vrumble
