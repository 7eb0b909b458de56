#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Button;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class PositionalProgressBar;
class TextGUI;

/// All the points that the player has earned, and the reward that comes next. It leads to the timeline.
class VrumblePointsRewardBar final : public DisposableBehaviour {
    DECLARE_TYPE(VrumblePointsRewardBar)
public:
    /// Shows whether a reward waits.
    void Refresh() const;
    /// Does nothing outside the menu.
    void OpenTimelineWindow() const;

protected:
    void OnCreate() override;

private:
    Handle<TextGUI> currentVrumblePoints;
    Handle<SpriteImage> rewardIcon;
    Handle<SceneObject> alert;
    Handle<PositionalProgressBar> progressBar;
    Handle<Button> openTimelineButton;
};

}  // namespace Vrumble
