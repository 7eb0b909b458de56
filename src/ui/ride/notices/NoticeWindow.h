/*
 * Holds one accept action and the button that triggers it.
 */
#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
}

namespace Vrumble {

/// Says something until the player accepts it.
class NoticeWindow : public Component {
    DECLARE_TYPE(NoticeWindow)
public:
    void Init(std::function<void()> acceptAction);
    void Destroy();

protected:
    // An override has to call this one, since the action is private and the window closes here.
    virtual void OnAccept();

private:
    Handle<Button> acceptButton;
    std::function<void()> onAcceptAction;
};

}  // namespace Vrumble
