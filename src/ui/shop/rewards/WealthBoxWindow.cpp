/*
 * Shows reward boxes one after another, while their content is gained up front. Every box passes
 * through Unpack(), which opens it and keeps only what the show needs, and then waits in
 * boxesSequence. ShowNext() moves one to rewardBox and starts Perform(), which runs the fall, the
 * landing, the wait for a tap and the burst, and then hides the window. OnHide() hands the content
 * to the reward display and tries the next box a frame later. A filled rewardBox means that the
 * window is busy.
 */
#include "ui/shop/rewards/WealthBoxWindow.h"

#include <utility>

#include "core/logs/Log.h"
#include "economy/assets/RewardBoxAsset.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/kinds/RewardTypeExtensions.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/IRewardPack.h"
#include "economy/rewards/ObsoleteWealthBox.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "economy/widgets/WealthBar.h"
#include "engine/animation/Animator.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/math/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/LOG_UIEVENT.h"
#include "ui/framework/windows/WindowsProvider.h"

namespace Vrumble {

DEFINE_TYPE(WealthBoxWindow,
            BASES(EventableWindow) FIELDS(OnTap, wealthBar, animator, fallTime, fallPath, boomAnim, boxImage, boxShadow,
                                          tapHintObj, onTapSound, onPuffSound, onPuffSound2) CALLS(Collect))

namespace {

// The first window created registers itself here, and GetOrCreate() prefers it to loading another.
Handle<WealthBoxWindow> boxWindowInstance;

constexpr int LastSceneWithBoxes = 1;  // the menu
constexpr float BurstSqueeze = 0.9f;   // of the box's size
constexpr double SqueezeTime = 0.4;    // seconds

// Wallet boxes go by the name of their type, asset boxes by their asset's name, and others by
// their own info text.
std::string AnalyticsNameOf(const IRewardBox& box) {
    if (const auto* ofWallet = dynamic_cast<const ObsoleteWealthBox*>(&box))
        return RewardTypeExtensions::GetNameToEvent(&ofWallet->Type());
    const auto* asset = dynamic_cast<const RewardBoxAsset*>(&box);
    return asset ? asset->Name() : box.Info();
}

}  // namespace

WealthBoxWindow* WealthBoxWindow::GetOrCreate(Transform* parent) {
    if (boxWindowInstance) return boxWindowInstance;
    if (parent) return LoadAndCreate<WealthBoxWindow>(*parent);
    WindowsProvider* provider = WindowsProvider::Current();
    return provider ? provider->GetWindow<WealthBoxWindow>() : nullptr;
}

bool WealthBoxWindow::ShowIfHasUnopened(Transform* parent) {
    if (boxWindowInstance && boxWindowInstance->IsShowing()) return false;
    const Scene* scene = parent ? parent->GetScene() : Scenes::Active();
    // This is checked before a box is pulled, so a call in the wrong scene leaves the wallet
    // alone. Indices 0 and 1 pass.
    if (!scene || !scene->IsLoaded() || scene->Index() > LastSceneWithBoxes) return false;

    std::string name;
    if (!Money::PullAnyBox(name)) return false;
    auto* kind = dynamic_cast<WealthType::Box*>(WealthType::FromName(name));
    if (!kind) return false;
    WealthBoxWindow* window = GetOrCreate(parent);
    if (!window) {
        // The box has already been pulled, so it is given back when no window can show it.
        Money::RegisterBox(*kind);
        return false;
    }
    window->GainRewardBox(*kind);
    return true;
}

void WealthBoxWindow::Open(RewardBoxAsset& box) {
    if (WealthBoxWindow* window = GetOrCreate(nullptr)) return window->GainRewardBox(box);
    ShowContent(Unpack(box));
}

void WealthBoxWindow::OnCreate() {
    if (!boxWindowInstance) boxWindowInstance = this;
    AddToThis(NavigationOverlay::RegisterBlockerView(this));
}

// The content is gained here, before anything is shown, so cutting the show short costs the player
// nothing.
WealthBoxWindow::GainedBox WealthBoxWindow::Unpack(IRewardBox& box) {
    Reward::LogMessage("reward box gained " + box.Info());
    GainedBox gained{box.GetIcon(), AnalyticsNameOf(box), {}};
    if (const auto content = box.OpenReward()) gained.content = Reward::ProcessAndGain(content);
    if (gained.content.empty()) Wealth::SaveTotal();  // an empty box is used up, too
    return gained;
}

void WealthBoxWindow::ShowContent(GainedBox box) {
    if (box.content.empty()) return;
    RewardProcessingHelper::ShowRewards_AlreadyProcessed(std::move(box.content), box.source,
                                                         RewardGainPolicy::Manually);
}

// The box can be local: the queue keeps its icon, name and content, not the box itself.
void WealthBoxWindow::GainRewardBox(WealthType::Box& boxType) {
    ObsoleteWealthBox box(boxType);
    GainRewardBox(box);
}

void WealthBoxWindow::GainRewardBox(IRewardBox& box) {
    boxesSequence.push(Unpack(box));
    ShowNext();
}

void WealthBoxWindow::ShowNext() {
    // While a box is on the screen, new ones only queue up. Of three gained in a row, one is shown
    // and two wait for OnHide() to call this again.
    if (rewardBox || boxesSequence.empty()) return;
    rewardBox = std::move(boxesSequence.front());
    boxesSequence.pop();

    GetTransform().SetAsLastSibling();
    ViewExtensions::Show(this);
    boxImage->SetSprite(rewardBox->icon);
    if (wealthBar) wealthBar->Owner().SetActive(false);
    // Burst() switched this child off, so the next box needs it back.
    animator->GetTransform().Children().front()->Owner().SetActive(true);
    boxShadow->SetActive(true);
    boomAnim->Owner().SetActive(false);
    tapHintObj->SetActive(false);
    performance = Run(Perform());
    LOG_UIEVENT::SHOW(WindowName(), GetScene()->Name());
}

Routine WealthBoxWindow::Perform() {
    // A fall time of zero skips the loop and with it the division.
    for (const double start = Time::Now(); Time::Now() - start < fallTime;) {
        PlaceBox(float(Time::Now() - start) / fallTime);
        co_await NextFrame();
    }
    Land();
    while (!isTapped) co_await NextFrame();
    Burst();
    while (boomAnim->Owner().IsActiveSelf()) co_await NextFrame();
    ViewExtensions::Hide(this);
}

void WealthBoxWindow::PlaceBox(float time) {
    // On the default path, a quarter of the fall time gives -2000 + 0.25 * 2000 = -1500.
    RectTransform::From(&animator->GetTransform())->SetAnchoredPosition({0, fallPath.Evaluate(time)});
}

void WealthBoxWindow::Land() {
    Reward::LogMessage("on box dropped");
    // The last frame of the fall mostly stops short of the end of the path, so the box is set
    // there exactly.
    PlaceBox(1);
    animator->SetTrigger("dropped");
    onTapSound.Play();
    // Without this, the tap that burst the last box would burst this one as soon as it lands.
    isTapped = false;
    waits.Add(animator->StateChanged().Subscribe([this](int) { tapHintObj->SetActive(true); }));
    // Taps are heard only from here on, so one made during the fall doesn't count.
    waits.Add(OnTap.Add([this] { isTapped = true; }));
}

void WealthBoxWindow::Burst() {
    Log::Console("taped");
    // After this, a late change of the animator's state can't bring the hint back, and further
    // taps are ignored.
    waits.Clear();
    tapHintObj->SetActive(false);
    boomAnim->Owner().SetActive(true);
    animator->GetTransform().Children().front()->Owner().SetActive(false);
    boxShadow->SetActive(false);
    boxImage->GetTransform().SetLocalScale({BurstSqueeze, BurstSqueeze, BurstSqueeze});
    // The timer isn't put in waits, which OnHide() clears, so the box regains its size even when
    // the window hides first.
    AddToThis(Streams::Timer(SqueezeTime).Subscribe([this](Unit) {
        boxImage->GetTransform().SetLocalScale({1, 1, 1});
    }));
    (Random::Shared().Real(0, 1) > 0.5f ? onPuffSound2 : onPuffSound).Play();
}

/// Also when the show is cut short, the player sees what was in the box.
void WealthBoxWindow::OnHide() {
    performance.Stop();
    waits.Clear();
    // Emptying rewardBox marks the window as free, which ShowNext() needs to take another box.
    std::optional<GainedBox> shown = std::exchange(rewardBox, std::nullopt);
    // In a scene that is being unloaded, neither the content nor the next box is shown.
    if (!GetScene()->IsLoaded()) return;
    if (shown) ShowContent(std::move(*shown));
    AddToThis(Streams::NextFrame().Subscribe([this](Unit) { ShowNext(); }));
}

// Closing in the middle of a show still leads through OnHide(), so the content appears and the
// queue goes on.
void WealthBoxWindow::Collect() {
    Log_EventClick("Collect");
    Money::ReleaseBuffer();
    ViewExtensions::Hide(this);
}

}  // namespace Vrumble
