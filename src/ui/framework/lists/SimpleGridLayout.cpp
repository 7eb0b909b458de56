#include "ui/framework/lists/SimpleGridLayout.h"

namespace Vrumble {

DEFINE_TYPE(SimpleGridLayout, BASES(UiPart) FIELDS(spacing, corner, controlledAxis, controlledAxisLength))

}  // namespace Vrumble
