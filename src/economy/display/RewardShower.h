#pragma once

#include <functional>

#include "economy/display/RewardBundle.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

/// A bundle, and where its window is to be.
struct RewardShowArgs {
    RewardShowArgs(RewardBundlePointer rewardBundle, Transform* overridedParent = nullptr)
        : rewardBundle(std::move(rewardBundle)), overridedParent(overridedParent) {}

    RewardShowArgs& OverrideParent(Transform* parent) {
        overridedParent = parent;
        return *this;
    }

    RewardBundlePointer rewardBundle;
    Handle<Transform> overridedParent;  ///< a window of its own below this; none for the shared window
};

/// Shows rewards to the player, one window at a time. What comes while one is open waits for its turn.
class RewardShower {
public:
    /// Shows the bundle now or later. The stream sends the window each time that one has shown it.
    static Stream<IView<>*> ObservableShowReward(RewardShowArgs args);
    static void ShowReward(RewardShowArgs args) { ObservableShowReward(std::move(args)); }

    /// Whether a bundle is on the screen. Others wait only as long as one is.
    static bool IsBusy();

    /// Raised when a window has shown a bundle, whichever it was.
    static Event<RewardBundlePointer>& RewardShown();
    static Stream<RewardBundlePointer> ObserveEveryReward();

    /// Chooses the window, which is an `IView<RewardBundlePointer>` as well: another one for new cars. Null when there
    /// is none. The game's reward windows are put here when the program starts.
    using WindowChooser = std::function<IView<>*(const RewardShowArgs& args)>;
    static WindowChooser& Windows();

private:
    struct State;
    static State& Current();
    static void ShowOrQueue(RewardShowArgs args);
    static void OnViewDone(IView<>* view);
    static void ShowNext();
};

}  // namespace Vrumble
