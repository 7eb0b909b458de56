/*
 * Declares a popup that is filled through Show() and closed by its button, and that can be had
 * from a windows provider.
 */
#pragma once

#include <vector>

#include "economy/rewards/IReward.h"
#include "engine/scene/Handle.h"
#include "ui/framework/windows/EventableWindow.h"
#include "ui/framework/windows/IWindow.h"

namespace Engine {
class Button;
class Transform;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;

/// A small window that lists rewards.
class RewardPopup final : public EventableWindow, public IProvidableWindow {
    DECLARE_TYPE(RewardPopup)
public:
    int Priority() const override { return 1; }

    void Show(const ShowableRewardList& showables);
    void OnCollectClicked();

protected:
    void OnCreate() override;

private:
    // Show() copies it into the container once for each reward.
    Handle<LabeledIcon> rewardViewTemplate;
    Handle<Transform> itemsContainer;
    Handle<Button> collectButton;

    // The copies on display; they stay after the popup hides, until the next Show() destroys them.
    std::vector<Handle<LabeledIcon>> rewardViews;
};

}  // namespace Vrumble
