#include "ui/framework/buttons/InputPanel.h"

namespace Vrumble {

DEFINE_TYPE(InputPanel, BASES(Component))

void InputPanel::OnDragged(const PointerEvent& event) {
    draging.Raise(event.position);
    rawDraging.Raise(event);
}

void InputPanel::OnClick(const PointerEvent& event) {
    if (!event.isDragging) clicked.Raise(event.position);
}

}  // namespace Vrumble
