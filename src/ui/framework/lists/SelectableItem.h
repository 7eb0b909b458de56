#pragma once

#include <functional>
#include <string>

#include "engine/events/EventList.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

/// A value that the player can change, with a text that says what it is.
template <class T>
class SelectableItem : public UiPart {
    REFLECT_CLASS(SelectableItem, BASES(UiPart) FIELDS(label))

    virtual EventList<T>& OnValueChanged() = 0;
    virtual T Value() const = 0;
    virtual void SetValue(T value) = 0;

    /// Returns what ends the listening; the item's own end does, too.
    virtual Disposable Init(const std::string& labelText, std::function<void(T)> onValueChanged) {
        if (label) label->SetText(labelText);
        return OnValueChanged().Add(std::move(onValueChanged));
    }
    /// The listener doesn't hear of the initial value.
    virtual Disposable Init(const std::string& labelText, T initialValue, std::function<void(T)> onValueChanged) {
        SetValue(std::move(initialValue));
        return Init(labelText, std::move(onValueChanged));
    }

protected:
    SelectableItem() = default;

private:
    Handle<TextGUI> label;
};

}  // namespace Vrumble
