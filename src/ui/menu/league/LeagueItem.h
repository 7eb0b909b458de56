#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/icons/LabeledIcon.h"

namespace Engine {
class Graphic;
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

/// One badge of the ladder. Its template has it faded and not done.
class LeagueItem final : public LabeledIcon {
    DECLARE_TYPE(LeagueItem)
public:
    /// The player's own league is the one that isn't faded.
    bool IsCurrent() const;
    void SetCurrent(bool value) { SetFaderEnabled(!value); }
    void SetFaderEnabled(bool value);
    /// Whether the player has climbed past the badge.
    bool IsDone() const;
    void SetAsDone();
    void SetRewardIconSprite(Sprite* value);
    void ShowItem(Sprite* rewardIconSprite, const IShowable& showable);

private:
    Handle<SpriteImage> rewardIcon;  ///< only top leagues have one
    Handle<Graphic> fader;
    Handle<Graphic> doneMark;
};

}  // namespace Vrumble
