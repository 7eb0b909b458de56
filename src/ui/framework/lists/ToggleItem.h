#pragma once

#include "engine/ui/controls/Toggle.h"
#include "ui/framework/lists/SelectableItem.h"

namespace Vrumble {

/// A yes or no, such as a line of the settings.
class ToggleItem final : public SelectableItem<bool> {
    DECLARE_TYPE(ToggleItem)
public:
    Toggle* GetToggle() const { return toggle; }
    EventList<bool>& OnValueChanged() override { return toggle->Changed(); }
    bool Value() const override { return toggle->IsOn(); }
    void SetValue(bool value) override { toggle->SetOn(value); }

private:
    Handle<Toggle> toggle;
};

}  // namespace Vrumble
