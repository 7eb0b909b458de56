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

    void OnClick(const PointerEvent&) override { Click(); }

private:
    EventList<> clicked;
};

}  // namespace Engine
