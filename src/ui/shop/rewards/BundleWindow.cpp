/*
 * Picks the window for a bundle of rewards and sees to it that the bundle is told once that it was
 * shown. Assign marks the report as owed; ReportShown pays it, called by a derived window or, at
 * the latest, by OnHide.
 */
#include "ui/shop/rewards/BundleWindow.h"

#include <utility>

#include "economy/pipeline/Reward.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/windows/WindowsProvider.h"
#include "ui/shop/rewards/CarRewardWindow.h"
#include "ui/shop/rewards/RewardWindow.h"
#include "ui/shop/rewards/WealthBoxWindow.h"

namespace Vrumble {

DEFINE_TYPE(BundleWindow, BASES(EventableWindow) FIELD_AS("Priority", priority))

IView<>* BundleWindow::Choose(const RewardShowArgs& args) {
    // A car outweighs an overridden parent: such a bundle goes to the provider's car window in
    // either case.
    const bool hasCar = Reward::ContainsCar(args.rewardBundle->ProcessedRewards());
    if (Transform* parent = args.overridedParent; parent && !hasCar) {
        if (!parent->GetScene()->IsLoaded()) return nullptr;
        RewardWindow* window = LoadAndCreate<RewardWindow>(*parent);
        // A window made for a given parent serves once and destroys itself when hidden, unlike
        // those of the provider.
        if (window) window->AddToThis(window->Hided().Subscribe([window] { Destroy(&window->Owner()); }));
        return window;
    }
    WindowsProvider* provider = WindowsProvider::Current();
    if (!provider || !provider->GetScene()->IsLoaded()) return nullptr;
    if (hasCar) return provider->GetWindow<CarRewardWindow>();
    return provider->GetWindow<RewardWindow>();
}

void BundleWindow::OnInit() {
    AddToThis(NavigationOverlay::RegisterBlockerView(this));
}

void BundleWindow::Assign(RewardBundlePointer bundle) {
    data = std::move(bundle);
    owesReport = data != nullptr;
}

void BundleWindow::ReportShown() {
    // Clearing the flag before the call makes a second report, even one from inside OnShow, do
    // nothing.
    if (!std::exchange(owesReport, false)) return;
    const RewardBundlePointer shown = data;  // a listener may assign the next one
    shown->OnShow(*this);
}

void BundleWindow::OnHide() {
    ReportShown();
    WealthBoxWindow::ShowIfHasUnopened(GetTransform().Parent());
}

}  // namespace Vrumble
