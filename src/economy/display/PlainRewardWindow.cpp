/*
 * Shows a bundle of rewards as a list of icons with a collect button. Choose finds or creates the
 * window, Assign fills it, and OnShow passes the news to the bundle, which logs it and gains the
 * rewards if its policy asks for that. Collecting therefore just closes the window.
 */
#include "economy/display/PlainRewardWindow.h"

#include "core/base/WhileAlive.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/views/ViewsCreator.h"
#include "ui/framework/windows/WindowsProvider.h"

namespace Vrumble {

DEFINE_TYPE(PlainRewardWindow,
            BASES(SimpleWindow) FIELDS(list, itemTemplate, collectButton, appearSound) CALLS(Collect))

IView<>* PlainRewardWindow::Choose(const RewardShowArgs& args) {
    if (Transform* parent = args.overridedParent) return LoadAndCreate<PlainRewardWindow>(*parent);
    WindowsProvider* provider = WindowsProvider::Current();
    // Null without a provider, so the caller has to check.
    return provider ? provider->GetWindow<PlainRewardWindow>() : nullptr;
}

void PlainRewardWindow::OnCreate() {
    // WhileAlive ties the callback to this window, as a click may be handled with a delay.
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(collectButton, WhileAlive(*this, &PlainRewardWindow::Collect)));
}

void PlainRewardWindow::Assign(RewardBundlePointer bundle) {
    data = std::move(bundle);
    // Takes the list of children before destroying them, so the loop doesn't walk a collection
    // that shrinks under it.
    const std::vector<Transform*> former = list->Children();
    for (Transform* item : former) DestroyNow(&item->Owner());
    const ShowableRewardList& rewards = data->ProcessedRewards();
    const auto views = ViewsCreator::CreateViews(*itemTemplate, *list, int(rewards.size()));
    // Views and rewards are matched by index, which relies on one view having been created per
    // reward.
    for (std::size_t i = 0; i < views.size(); ++i) views[i]->Show(*rewards[i]);
}

void PlainRewardWindow::OnShow() {
    appearSound.Play();
    // The window can be shown before a bundle was assigned.
    if (data) data->OnShow(*this);
}

void PlainRewardWindow::Collect() {
    ViewExtensions::Hide(this);
}

}  // namespace Vrumble
