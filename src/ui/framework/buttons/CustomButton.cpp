/*
 * Raises its own event for clicks that neither dragged nor moved at all.
 */
#include "ui/framework/buttons/CustomButton.h"

namespace Vrumble {

DEFINE_TYPE(CustomButton, BASES(Component))

void CustomButton::OnClick(const PointerEvent& event) {
    if (!event.isDragging && event.movement == Vector2::Zero()) click.Raise();
}

}  // namespace Vrumble
