#pragma once

#include "core/Vrumble.h"

namespace Engine {
class Button;
}

namespace Vrumble {

/// The window class "PauseMenu". The ride goes on when it is hidden.
class IPauseMenu {
public:
    virtual ~IPauseMenu() = default;

    /// Gone while the menu is there.
    virtual void SetPauseButton(Button* button) = 0;
    virtual void SetNeedHideLocations(bool value) = 0;

    virtual void SetPause() = 0;
    virtual void SwichPauseState() = 0;
};

}  // namespace Vrumble
