#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Stream.h"

namespace Vrumble {

/// Tells of every press of the device's back key. Each scene has its own, from the moment somebody asks.
class NavInputHandler final : public DisposableBehaviour {
    DECLARE_TYPE(NavInputHandler)
public:
    static NavInputHandler& Instance();

    Event<>& BackButtonPressed() { return backButtonPressed; }

    /// Sends each press of the back key, to its subscribers in their order, until the scene of this moment ends.
    static Stream<Unit> ObserveEveryBackCommand();
    /// Back presses before anybody acts on them: for listeners that have to judge the screen as the player saw it.
    static Stream<Unit> ObserveBackCommandFirst();

protected:
    void OnCreate() override;

private:
    void HandleInput();

    bool wasTyping = false;  ///< when the frame began: then the key only leaves the text field
    Event<> backButtonPressing;
    Event<> backButtonPressed;
};

}  // namespace Vrumble
