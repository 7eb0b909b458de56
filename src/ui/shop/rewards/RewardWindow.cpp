/*
 * Presents a list of rewards either at once or as a queue of steps that the player clicks through.
 * Init() clears the last show, picks a headline and, for an animated show, queues one step for
 * each reward and a last one for all together. Each step leaves its completion callback in
 * completeStep, and the next button calls it to let the queue go on. Both ways end in Finish(),
 * which swaps the next button for the collect button and reports the show. Items move between the
 * content area and the hide area, and Clear() puts all of this back.
 */
#include "ui/shop/rewards/RewardWindow.h"

#include <algorithm>
#include <utility>

#include "core/base/WhileAlive.h"
#include "core/logs/Log.h"
#include "core/timers/QueueableAction.h"
#include "economy/rewards/IBaseReward.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/shop/rewards/WealthBoxWindow.h"

namespace Vrumble {

DEFINE_TYPE(RewardWindow,
            BASES(BundleWindow) FIELDS(uniqueRewardItem, countableRewardTemplate, contentArea, hideArea, collectButton,
                                       nextItemButton, customActionButton, flexibleHeightShift, spotlightScale,
                                       appearSound, stepSound) CALLS(Collect, CloseAndDestroy))

namespace {

/// Takes the reward that heads the others out of the list. Null when there is none.
std::shared_ptr<const IShowable> TakeHeadline(ShowableRewardList& rewards) {
    auto found = std::ranges::find_if(
        rewards, [](const auto& reward) { return dynamic_cast<const IUniqueReward*>(reward.get()) != nullptr; });
    // A sole reward becomes the headline whatever its kind, so a single pile of coins gets the big
    // place, too.
    if (rewards.size() == 1) found = rewards.begin();
    if (found == rewards.end()) return nullptr;
    // The pointer is copied before the erase, which makes the iterator invalid.
    const std::shared_ptr<const IShowable> headline = *found;
    rewards.erase(found);
    return headline;
}

void PutRewardInto(Transform& area, const LabeledIcon& item) {
    RectTransform& rect = item.GetRectTransform();
    rect.SetParent(&area, false);
    rect.SetAnchoredPosition({});
    rect.SetLocalScale({1, 1, 1});
}

}  // namespace

// One event serves all windows of this type; the argument tells which of them has finished.
Event<RewardWindow*>& RewardWindow::RewardSuccesfulyShowed() {
    static FirstUse<Event<RewardWindow*>> showed;
    return showed;
}

void RewardWindow::OnCreate() {
    defaultMaxOffet = contentArea->OffsetMax();
    uniqueRewardItemParent = uniqueRewardItem->GetTransform().Parent();
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(collectButton, WhileAlive(*this, &RewardWindow::Collect)));
    // The callback is taken out before it is called, because it may start the next step at once,
    // and that step stores its own. Clearing the field afterwards would lose it. A press with no
    // step waiting does nothing.
    AddToThis(nextItemButton->Clicked().Add([this] {
        if (const auto complete = std::exchange(completeStep, nullptr)) complete();
    }));
    if (customActionButton) customActionButton->Owner().SetActive(false);
}

void RewardWindow::OnShow() {
    if (!Data()) return;
    appearSound.Play();
    Init(Data()->ProcessedRewards(), Data()->FacialShowable(), true);
}

void RewardWindow::OnHide() {
    manager.Reset();
    completeStep = nullptr;
    BundleWindow::OnHide();
}

// The headline item is reused, so it goes back to its own parent and is switched off; the other
// items are copies and are destroyed. The waiting callback goes with the queue, so a late press
// can't continue an old show.
void RewardWindow::Clear() {
    manager.Reset();
    completeStep = nullptr;
    for (LabeledIcon* item : std::exchange(items, {})) DestroyNow(&item->Owner());
    PutRewardInto(*uniqueRewardItemParent, *uniqueRewardItem);
    uniqueRewardItem->Owner().SetActive(false);
}

void RewardWindow::Init(ShowableRewardList rewards, std::shared_ptr<const IShowable> main, bool animated) {
    Clear();
    if (main) {
        // This compares pointers, so an equal reward held in another object stays in the list.
        std::erase_if(rewards, [&](const auto& reward) { return reward == main; });
    } else {
        main = TakeHeadline(rewards);
    }
    // A headline without a picture isn't shown, and the content takes its room.
    const bool hasHeadline = main && main->GetIcon();
    RaiseContent(!hasHeadline);
    if (!hasHeadline && rewards.empty()) Console::Error("reward window show canceled");
    if (hasHeadline) ShowHeadline(*main, animated || rewards.empty());

    // With nothing to step through, the rewards are placed directly and the collect button comes
    // at once.
    if (!animated || rewards.empty() || (rewards.size() == 1 && !hasHeadline)) {
        for (const auto& reward : rewards) AddItem(*reward);
        if (!animated) Log::Console("reward shown without animation");
        return Finish();
    }
    collectButton->Owner().SetActive(false);
    nextItemButton->Owner().SetActive(true);
    // This empty step holds the headline alone until the first press. A headline and two rewards
    // make four steps, so three presses lead to the joint view.
    if (hasHeadline) AddStep([] {});
    for (const auto& reward : rewards) AddStep([this, reward] { ShowAlone(*reward); });
    AddStep([this] {
        ShowTogether();
        Finish();
    });
}

void RewardWindow::AddStep(std::function<void()> show) {
    manager.Add(std::make_shared<Common::Queueable::QueueableAction>([this, show = std::move(show)](auto done) {
        completeStep = std::move(done);
        show();
    }));
}

void RewardWindow::ShowHeadline(const IShowable& headline, bool isAlone) {
    uniqueRewardItem->Owner().SetActive(true);
    uniqueRewardItem->Show(headline);
    RectTransform& rect = uniqueRewardItem->GetRectTransform();
    // An item 400 high in a parent 1000 high gets y = 200 - 400 = -200. ShowTogether() sets it
    // back to 0 when the others join it.
    if (isAlone) rect.SetAnchoredPosition({0, 0.5f * rect.Height() - 0.4f * rect.ParentRect()->Height()});
}

LabeledIcon& RewardWindow::AddItem(const IShowable& reward) {
    LabeledIcon& item = *Instantiate(*countableRewardTemplate, contentArea.Get());
    item.Show(reward);
    items.push_back(&item);
    return item;
}

void RewardWindow::ShowAlone(const IShowable& reward) {
    PutRewardInto(*hideArea, *uniqueRewardItem);
    // Moving the last item is enough, since the ones before it were put away by earlier steps.
    if (!items.empty()) PutRewardInto(*hideArea, *items.back());
    RaiseContent(true);
    AddItem(reward).GetTransform().SetLocalScale({spotlightScale, spotlightScale, 1});
    stepSound.Play();
}

void RewardWindow::ShowTogether() {
    PutRewardInto(*uniqueRewardItemParent, *uniqueRewardItem);
    // The active flag tells whether there is a headline: Clear() turns it off and ShowHeadline()
    // turns it on.
    RaiseContent(!uniqueRewardItem->Owner().IsActiveSelf());
    for (LabeledIcon* item : items) {
        PutRewardInto(*contentArea, *item);
        // Done for each item in list order, this keeps the row in that order, although the last
        // item never left the content area.
        item->GetTransform().SetAsLastSibling();
    }
    stepSound.Play();
}

void RewardWindow::RaiseContent(bool isRaised) {
    // The offset is worked out from the one saved in OnCreate(), so repeated calls don't add up.
    contentArea->SetOffsetMax(defaultMaxOffet + Vector2(0, isRaised ? flexibleHeightShift : 0));
}

void RewardWindow::Finish() {
    nextItemButton->Owner().SetActive(false);
    collectButton->Owner().SetActive(true);
    ReportShown();
    RewardSuccesfulyShowed().Raise(this);
}

void RewardWindow::Collect() {
    if (!IsShowing()) return;
    Log_EventClick("Collect");
    Clear();
    ViewExtensions::Hide(this);
}

// The box window is opened below this window's parent, not below itself, so it outlives the
// destruction that follows.
void RewardWindow::CloseAndDestroy() {
    WealthBoxWindow::ShowIfHasUnopened(GetTransform().Parent());
    Destroy(&Owner());
}

}  // namespace Vrumble
