#include "ui/framework/lists/ItemView.h"

namespace Vrumble {

DEFINE_TYPE(ItemView<>, BASES(UiPart))

}  // namespace Vrumble
