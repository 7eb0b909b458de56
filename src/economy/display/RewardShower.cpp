/*
 * Puts one bundle at a time on the screen, with all state in one static object. A request is
 * either queued or given to a window from the chooser; when that window hides, the state is
 * cleared and the oldest queued request takes the same path again. While a window is active, a
 * relay passes its bundle's event on to the event for all rewards.
 */
#include "economy/display/RewardShower.h"

#include <queue>

#include "core/logs/Log.h"
#include "economy/pipeline/Reward.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

struct RewardShower::State {
    std::queue<RewardShowArgs> queuedArgs;
    Handle<IView<>> activeView;
    RewardBundlePointer activeReward;  ///< what that window shows
    Disposable relay;                  ///< from that bundle to everybody
    Event<RewardBundlePointer> rewardShown;
    // Until a chooser is installed no window is found, so a bundle is marked as shown with null
    // instead of waiting.
    WindowChooser windows = [](const RewardShowArgs&) { return nullptr; };

    bool HasActiveRewardView() const {
        // The handle is checked before it is dereferenced. A window that is gone or hidden no
        // longer holds up others.
        return ViewExtensions::IsValid(activeView) && ViewExtensions::IsVisible(*activeView);
    }
};

namespace {

std::string GetRewardInfo(const RewardBundlePointer& bundle) {
    return bundle ? Format("id.{0}-source.{1}", bundle->Id(), bundle->Source()) : "null.reward";
}

std::string NameOf(IView<>* view) {
    const auto* window = dynamic_cast<const Component*>(view);
    return window ? window->Owner().Name() : "null";
}

}  // namespace

RewardShower::State& RewardShower::Current() {
    static FirstUse<State> state;
    return state;
}

Event<RewardBundlePointer>& RewardShower::RewardShown() {
    return Current().rewardShown;
}

Stream<RewardBundlePointer> RewardShower::ObserveEveryReward() {
    return Streams::From(RewardShown());
}

bool RewardShower::IsBusy() {
    return Current().HasActiveRewardView();
}

RewardShower::WindowChooser& RewardShower::Windows() {
    return Current().windows;
}

Stream<IView<>*> RewardShower::ObservableShowReward(RewardShowArgs args) {
    // Copied first, because the arguments are moved away before the stream is made.
    const RewardBundlePointer bundle = args.rewardBundle;
    ShowOrQueue(std::move(args));
    return RewardBundle::ObserveShown(bundle);
}

void RewardShower::ShowOrQueue(RewardShowArgs args) {
    State& state = Current();
    const RewardBundlePointer bundle = args.rewardBundle;
    if (state.HasActiveRewardView()) {
        Log::Console("queued reward " + GetRewardInfo(bundle));
        state.queuedArgs.push(std::move(args));
        return;
    }

    Log::Console("showing reward " + GetRewardInfo(bundle));
    IView<>* view = state.windows(args);
    auto* rewardView = dynamic_cast<IView<RewardBundlePointer>*>(view);
    if (!rewardView) {
        Reward::LogMessage("no window for reward " + GetRewardInfo(bundle));
        // Without a window nothing would ever report this bundle, so it is marked here and its
        // observers aren't left waiting. The queue then moves on.
        bundle->MarkShown(nullptr);
        return ShowNext();
    }

    state.activeView = view;
    state.activeReward = bundle;
    // A relay is still here if its window went away without reaching OnViewDone.
    state.relay.Dispose();
    state.relay = bundle->Shown().Subscribe([](IView<>*) { RewardShown().Raise(Current().activeReward); });
    // Comes before the listener is added, so that this hiding isn't taken for the end of the new
    // bundle.
    if (ViewExtensions::IsVisible(*view)) ViewExtensions::Hide(view);
    rewardView->Assign(bundle);
    ViewExtensions::Hided_AddSingleTimeListener(*view, [view = Handle<IView<>>(view)] {
        OnViewDone(view);
    }).KeepForever();
    ViewExtensions::Show(view);
}

void RewardShower::OnViewDone(IView<>* view) {
    State& state = Current();
    const auto* rewardView = dynamic_cast<const IView<RewardBundlePointer>*>(view);
    const bool isActive = view == state.activeView;
    const bool showsActive = rewardView && rewardView->Data() == state.activeReward;
    if (!isActive)
        Reward::LogMessage(Format("view doesn't match! shown {0}, active {1}", NameOf(view), NameOf(state.activeView)));
    if (isActive || showsActive)
        Reward::LogMessage("shown reward " + GetRewardInfo(rewardView ? rewardView->Data() : nullptr));
    if (!showsActive)
        Reward::LogMessage(Format("something went wrong with {0} (its has to own {1})", NameOf(view),
                                  GetRewardInfo(state.activeReward)));
    // Cleared even after a mismatch, so that a mixed-up window can't block the queue, and before
    // ShowNext, which may fill these fields again at once.
    state.activeView = nullptr;
    state.activeReward = nullptr;
    state.relay.Dispose();
    ShowNext();
}

void RewardShower::ShowNext() {
    auto& queue = Current().queuedArgs;
    if (queue.empty()) return;
    // Taken out and popped before it is shown, because ShowOrQueue may push to this queue or come
    // back here.
    RewardShowArgs next = std::move(queue.front());
    queue.pop();
    ShowOrQueue(std::move(next));
}

}  // namespace Vrumble
