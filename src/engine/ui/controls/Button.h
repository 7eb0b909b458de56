#pragma once

#include "engine/events/EventList.h"
#include "engine/ui/controls/Control.h"

namespace Engine {

class Button final : public Control, public IClickReceiver {
    DECLARE_TYPE(Button)
public:
    EventList<>& Clicked() { return clicked; }
    /// Does what a player's press and release would do.
    void Click();

    void OnPress(const PointerEvent& event) override;
    void OnClick(const PointerEvent& event) override;

private:
    bool actsAtPress = false;  ///< for what can't wait until the finger is lifted
    EventList<> clicked;
};

}  // namespace Engine
