#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Vrumble {

/// Takes clicks without looking like a button. A pointer that moves doesn't click.
class CustomButton final : public Component, public IClickReceiver {
    DECLARE_TYPE(CustomButton)
public:
    Event<>& Click() { return click; }

    void OnClick(const PointerEvent& event) override;

private:
    Event<> click;
};

}  // namespace Vrumble
