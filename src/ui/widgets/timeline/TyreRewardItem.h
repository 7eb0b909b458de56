#pragma once

#include <cstdint>
#include <memory>

#include "economy/rewards/IReward.h"
#include "engine/events/Event.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "ui/framework/lists/ItemView.h"
#include "ui/widgets/timeline/TwinIndicator.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class IShowableReward;
class TextGUI;

/// The reward of a level. A tap claims it once the level is reached.
class TyreRewardItem final : public ClaimableItemView<std::shared_ptr<IShowableReward>> {
    DECLARE_TYPE(TyreRewardItem)
public:
    /// Its state comes first: a reward that was claimed is shown as it is written.
    void SetData(std::shared_ptr<IShowableReward> reward) override;
    /// The points that the level takes.
    void DisplayLevel(std::int64_t points) const;
    ClaimableState State() const { return state; }
    void SetState(ClaimableState value) override;
    /// Does nothing unless it is reached and unclaimed.
    void GainReward();

    /// What its listeners save reaches the disk together with the reward.
    Event<const ShowableRewardList&>& RewardGained() { return rewardGained; }

    bool AllowTapAlert = false;  ///< shows with the next state

protected:
    void OnCreate() override;

private:
    void ShowReward();

    Handle<Button> rewardButton;
    Handle<SpriteImage> icon;
    Handle<TextGUI> descriptionLabel;
    Handle<TextGUI> tyreLabel;
    Handle<SpriteImage> spIcon;
    TwinIndicator indicator;    ///< claimed, and waiting to be
    Handle<TextGUI> tapAlert;   ///< says what a tap does; may be missing
    Handle<Graphic> backPlank;  ///< has the colour of a locked reward at first
    Color openedColor = Color::White();
    Color gainedColor = Color::White();

    Color lockColor;
    ClaimableState state = ClaimableState::Locked;
    Event<const ShowableRewardList&> rewardGained;
};

}  // namespace Vrumble
