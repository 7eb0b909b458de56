/*
 * Declares a window that keeps the highlighted avatar apart from the one in the profile until the
 * player confirms it.
 */
#pragma once

#include <vector>

#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class Button;
}  // namespace Engine

namespace Vrumble {

class PlayerAvatarView;

/// Lets the player choose an avatar.
class PlayerAvatarsWindow final : public NavigableWindow {
    DECLARE_TYPE(PlayerAvatarsWindow)

public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

private:
    Routine LoadAvatars();
    void Highlight(PlayerAvatarView* view);
    void TakeHighlighted();

    Handle<Button> selectButton;
    // A view's place here is also its avatar's index in AvatarsList.
    std::vector<Handle<PlayerAvatarView>> avatars;
    // Null when nothing is marked; confirming then leaves the profile as it is.
    Handle<PlayerAvatarView> highlighted;
};

}  // namespace Vrumble
