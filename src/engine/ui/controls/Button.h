#pragma once

#include "engine/events/EventList.h"
#include "engine/ui/controls/Control.h"

namespace Engine {

class Button final : public Control, public IClickReceiver {
    DECLARE_TYPE(Button)
public:
    EventList<>& Clicked() { return clicked; }
    /// As if a player had pressed and released it.
    void Click();

    void OnClick(const PointerEvent&) override { Click(); }

private:
    EventList<> clicked;
};

}  // namespace Engine
