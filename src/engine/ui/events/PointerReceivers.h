#pragma once

#include "engine/ui/events/PointerEvent.h"

namespace Engine {

// Components that implement one of these hear what happens on their object or on something below it that doesn't
// listen itself. Every component of the object that listens is told.

class IPressReceiver {
public:
    virtual ~IPressReceiver() = default;
    virtual void OnPress(const PointerEvent& event) = 0;
    /// Wherever the pointer is by then; also when a drag takes the press away.
    virtual void OnRelease(const PointerEvent&) {}
};

/// Hears of a press that is released above the same object.
class IClickReceiver {
public:
    virtual ~IClickReceiver() = default;
    virtual void OnClick(const PointerEvent& event) = 0;
};

class IDragReceiver {
public:
    virtual ~IDragReceiver() = default;
    /// A press that may become a drag.
    virtual void OnDragPrepared(const PointerEvent&) {}
    virtual void OnDragBegan(const PointerEvent&) {}
    /// Called in every frame in which the pointer has moved, the first one included.
    virtual void OnDragged(const PointerEvent& event) = 0;
    virtual void OnDragEnded(const PointerEvent&) {}
};

/// The mouse wheel turns above it. `turns` is positive away from the player.
class IWheelReceiver {
public:
    virtual ~IWheelReceiver() = default;
    virtual void OnWheel(Vector2 turns) = 0;
};

/// Hears when its object becomes the selected one, see EventSystem, or no longer is.
class ISelectReceiver {
public:
    virtual ~ISelectReceiver() = default;
    virtual void OnSelected() {}
    virtual void OnDeselected() {}
};

}  // namespace Engine
