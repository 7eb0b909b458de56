/*
 * Passes a press, together with the cell itself, to the action from Init, if there is one.
 */
#include "devtools/mapbuilder/EmptyCell.h"

#include "engine/ui/events/PointerEvent.h"

namespace Vrumble {

DEFINE_TYPE(EmptyCell, BASES(Component))

void EmptyCell::OnPress(const PointerEvent&) {
    if (onClick) onClick(*this);
}

}  // namespace Vrumble
