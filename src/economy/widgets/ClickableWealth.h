#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class WealthItem;
class WealthType;

/// An amount that leads to where more of it can be had.
class ClickableWealth final : public Component {
    DECLARE_TYPE(ClickableWealth)
public:
    /// Raised by all of them, and by whoever else wants to lead there. The kind is null when none has been shown yet.
    static Event<const WealthType*>& WealthClicked();
    static void InvokeWealthClicked(const WealthType* wealthType) { WealthClicked().Raise(wealthType); }

protected:
    void OnCreate() override;

private:
    void OnClick();

    Handle<WealthItem> wealthItem;
    Handle<Button> button;
};

}  // namespace Vrumble
