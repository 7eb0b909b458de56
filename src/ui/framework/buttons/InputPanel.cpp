/*
 * Turns pointer callbacks into events that carry the position. The last place of a running drag is
 * kept in `dragged`, so that listeners still get an end if the panel is switched off in the middle
 * of it.
 */
#include "ui/framework/buttons/InputPanel.h"

#include <utility>

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(InputPanel, BASES(Component))

void InputPanel::OnDragBegan(const PointerEvent& event) {
    dragged = event.position;
    dragStarted.Raise(event.position);
}

void InputPanel::OnDragged(const PointerEvent& event) {
    dragged = event.position;
    draging.Raise(event.position);
    rawDraging.Raise(event);
}

void InputPanel::OnDragEnded(const PointerEvent& event) {
    dragged.reset();
    dragEnded.Raise(event.position);
}

void InputPanel::OnClick(const PointerEvent& event) {
    if (!event.isDragging) clicked.Raise(event.position);
}

void InputPanel::OnDisable() {
    isPressed = false;
    // Emptied at once, so a second switching off does not report the same end again.
    const std::optional<Vector2> last = std::exchange(dragged, std::nullopt);
    // Switching off the component or its object makes one of these false. Both still true is taken
    // to mean that the panel itself is ending.
    const bool isEnding = IsEnabled() && Owner().IsActive();  // and who listens may have ended before
    if (last && !isEnding) dragEnded.Raise(*last);
}

}  // namespace Vrumble
