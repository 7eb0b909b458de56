#pragma once

#include "engine/events/EventList.h"
#include "engine/ui/controls/Control.h"

namespace Engine {

/// On or off, changed by a press.
class Toggle final : public Control, public IClickReceiver {
    DECLARE_TYPE(Toggle)
public:
    bool IsOn() const { return isOn; }
    /// Raises `Changed` when the value is another one.
    void SetOn(bool value);
    void SetOnWithoutNotice(bool value);
    EventList<bool>& Changed() { return changed; }

    void OnClick(const PointerEvent& event) override;

protected:
    void OnEnable() override;
    void OnFrame() override;

private:
    void ShowState(float newShare);

    bool isOn = true;
    Handle<Graphic> onGraphic;   ///< seen while it is on
    Handle<RectTransform> knob;  ///< moves between the left and the right end of its parent
    EventList<bool> changed;

    float share = 1;  ///< of the way from off to on that the knob has gone
};

}  // namespace Engine
