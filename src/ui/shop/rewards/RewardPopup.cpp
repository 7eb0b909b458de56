/*
 * Fills a container with one copied view for each reward and hides the window when the collect
 * button is clicked. OnCreate() ties the button to the window's life and registers the window as a
 * navigation blocker. Collecting here only closes the popup; no reward is granted.
 */
#include "ui/shop/rewards/RewardPopup.h"

#include <utility>

#include "core/base/WhileAlive.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

DEFINE_TYPE(RewardPopup, BASES(EventableWindow) FIELDS(rewardViewTemplate, itemsContainer, collectButton))

void RewardPopup::OnCreate() {
    AddToThis(
        ButtonExtensions::OnClickUseFadeDuration(collectButton, WhileAlive(*this, &RewardPopup::OnCollectClicked)));
    AddToThis(NavigationOverlay::RegisterBlockerView(this));
}

void RewardPopup::Show(const ShowableRewardList& showables) {
    ViewExtensions::Show(this);
    // The copies of the last call go first, so a repeated Show() replaces the list instead of
    // adding to it.
    for (LabeledIcon* view : std::exchange(rewardViews, {})) DestroyNow(&view->Owner());
    for (const auto& showable : showables) {
        rewardViews.push_back(Instantiate(*rewardViewTemplate, itemsContainer.Get()));
        rewardViews.back()->Show(*showable);
    }
}

void RewardPopup::OnCollectClicked() {
    ViewExtensions::Hide(this);
}

}  // namespace Vrumble
