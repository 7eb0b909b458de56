#pragma once

#include <optional>

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Vrumble {

/// An area that tells what fingers do on it. Places are pixels of the screen.
class InputPanel final : public Component, public IDragReceiver, public IClickReceiver, public IPressReceiver {
    DECLARE_TYPE(InputPanel)
public:
    Event<Vector2>& DragStarted() { return dragStarted; }
    Event<Vector2>& Draging() { return draging; }
    Event<Vector2>& DragEnded() { return dragEnded; }
    /// Raised by a press, but not at the end of a drag.
    Event<Vector2>& Clicked() { return clicked; }
    /// Raised right after `Draging`.
    Event<const PointerEvent&>& RawDraging() { return rawDraging; }

    bool IsPressed() const { return isPressed; }

    void OnDragBegan(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnDragEnded(const PointerEvent& event) override;
    void OnClick(const PointerEvent& event) override;
    void OnPress(const PointerEvent&) override { isPressed = true; }
    void OnRelease(const PointerEvent&) override { isPressed = false; }

protected:
    /// Nobody would tell it of the release, nor of the drag's end.
    void OnDisable() override;

private:
    Event<Vector2> dragStarted;
    Event<Vector2> draging;
    Event<Vector2> dragEnded;
    Event<Vector2> clicked;
    Event<const PointerEvent&> rawDraging;
    bool isPressed = false;
    std::optional<Vector2> dragged;  ///< where a drag has come to
};

}  // namespace Vrumble
