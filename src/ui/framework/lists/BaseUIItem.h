#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/ui/UiPart.h"

namespace Vrumble {

/// Something in a row or list. It tells whoever arranges it when there is a reason to do that anew.
class BaseUIItem : public UiPart {
    DECLARE_TYPE(BaseUIItem)
public:
    Event<>& SizeChanged() { return sizeChanged; }
    /// Raised right before the item goes.
    Event<>& DestroyScheduled() { return destroyScheduled; }
    /// The object's name, unless a subclass has a better one.
    virtual std::string ItemName() const { return Name(); }

protected:
    BaseUIItem() = default;

    void InvokeSizeChanged() { sizeChanged.Raise(); }
    /// Destroys the item in the next frame.
    void ScheduleDestroying();

private:
    Event<> sizeChanged;
    Event<> destroyScheduled;
};

/// A list item that can be pressed.
class ClickableUIItem : public BaseUIItem {
    DECLARE_TYPE(ClickableUIItem)
public:
    Event<>& Clicked() { return clicked; }

protected:
    ClickableUIItem() = default;

    void InvokeClicked() { clicked.Raise(); }

private:
    Event<> clicked;
};

/// A list item that can be selected.
class SelectableUIItem : public ClickableUIItem {
    DECLARE_TYPE(SelectableUIItem)
public:
    Event<>& Selected() { return selected; }
    Event<>& Deselected() { return deselected; }

    void Select();
    void Deselect();

protected:
    SelectableUIItem() = default;

    virtual void OnSelect() = 0;
    virtual void OnDeselect() = 0;

private:
    Event<> selected;
    Event<> deselected;
};

}  // namespace Vrumble
