#pragma once

#include <functional>

#include "core/Vrumble.h"

namespace Vrumble {

/// What the player sees between two scenes: a component in the loading scene, on the object of the loading service or
/// below it.
class ILoadingScreen {
public:
    virtual ~ILoadingScreen() = default;

    /// Called when the next scene is about to load.
    virtual void OnLoadingStarted() = 0;
    /// Called in every frame, with a number from 0 to 1.
    virtual void ShowProgress(float progress) = 0;
    virtual void SetProgressShown(bool shown) = 0;
    /// Stays until the player wants to `retry`, which every way out of it does.
    virtual void ShowNoConnection(std::function<void()> retry) = 0;
    /// The next scene is there. False when there is nothing more to show; else `done` follows when the player has seen
    /// it.
    virtual bool ShowEnding(std::function<void()> done) = 0;
    /// Replaces the progress bar by a prompt to tap.
    virtual void ShowTapText(std::function<void()> tapped) = 0;
};

}  // namespace Vrumble
