#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "core/sound/SoundActivator.h"
#include "core/timers/QueueableActionsManager.h"
#include "economy/rewards/IReward.h"
#include "engine/events/Event.h"
#include "engine/math/Vector2.h"
#include "engine/scene/Handle.h"
#include "ui/shop/rewards/BundleWindow.h"

namespace Engine {
class Button;
class RectTransform;
class Transform;
}  // namespace Engine

namespace Vrumble {

class IShowable;
class LabeledIcon;

/// Lets rewards step forward one by one, each at a press of the next button, and then shows them all together.
class RewardWindow final : public BundleWindow {
    DECLARE_TYPE(RewardWindow)
public:
    /// Raised when a window has presented all its rewards.
    static Event<RewardWindow*>& RewardSuccesfulyShowed();

    /// `main` heads the others, and may be one of them. Without one, a car, a skin or the only reward does.
    void Init(ShowableRewardList rewards, std::shared_ptr<const IShowable> main, bool animated);
    void Collect();
    void CloseAndDestroy();

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

private:
    void Clear();
    void ShowHeadline(const IShowable& headline, bool isAlone);
    LabeledIcon& AddItem(const IShowable& reward);
    /// A step that lasts until the next button is pressed.
    void AddStep(std::function<void()> show);
    void ShowAlone(const IShowable& reward);
    void ShowTogether();
    void RaiseContent(bool isRaised);
    void Finish();

    Handle<LabeledIcon> uniqueRewardItem;  ///< the headline
    Handle<LabeledIcon> countableRewardTemplate;
    Handle<RectTransform> contentArea;
    Handle<RectTransform> hideArea;  ///< unseen; what has had its turn waits there
    Handle<Button> collectButton;
    Handle<Button> nextItemButton;
    Handle<Button> customActionButton;  ///< may be missing
    float flexibleHeightShift = 300;    ///< units by which the content grows upwards while no headline is above it
    float spotlightScale = 1;           ///< of a reward while it is shown alone
    SoundActivator appearSound{"win"};
    SoundActivator stepSound{"pickup"};

    Handle<Transform> uniqueRewardItemParent;
    std::vector<Handle<LabeledIcon>> items;
    Vector2 defaultMaxOffet;
    Common::Queueable::QueueableActionsManager manager;
    std::function<void()> completeStep;
};

}  // namespace Vrumble
