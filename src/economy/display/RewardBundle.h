#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "economy/rewards/IReward.h"
#include "engine/events/Event.h"
#include "engine/events/Stream.h"
#include "engine/platform/services/Service.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"
#include "ui/framework/views/IView.h"

namespace Vrumble {

class BaseScriptableReward;

/// When the rewards of a bundle are handed over.
enum class RewardGainPolicy : std::uint8_t {
    Manually,     ///< not by the bundle
    OnProcessed,  ///< when it is made
    OnShown,      ///< each time that a window has shown it
};
ENUM_NAMES(RewardGainPolicy, Manually, OnProcessed, OnShown)

/// Rewards that the player sees in one window.
class RewardBundle {
public:
    /// Processed rewards as they are. This one hands nothing over.
    explicit RewardBundle(ShowableRewardList processedRewards);

    static std::shared_ptr<RewardBundle> FromProcessedReward(ShowableRewardList processed, RewardGainPolicy gainPolicy);
    static std::shared_ptr<RewardBundle> FromRawReward(const RewardList& rewards, RewardGainPolicy gainPolicy);
    static std::shared_ptr<RewardBundle> FromRawReward(const std::shared_ptr<IReward>& reward,
                                                       RewardGainPolicy gainPolicy) {
        return FromRawReward(RewardList{reward}, gainPolicy);
    }
    /// The asset's own look heads the window.
    static std::shared_ptr<RewardBundle> FromFacingAsset(BaseScriptableReward& asset, RewardGainPolicy gainPolicy);

    /// Counts the bundles of this run from 1 on.
    int Id() const { return id; }
    const ShowableRewardList& ProcessedRewards() const { return processedRewards; }
    /// Where the rewards came from: a window, a mission.
    const std::string& Source() const { return source; }
    RewardBundle& AssignSource(std::string value, Services::Values evArgs = {});

    /// What heads the window, or null.
    const std::shared_ptr<const IShowable>& FacialShowable() const { return facialShowable; }
    bool HasFacialShowable() const { return facialShowable != nullptr; }
    RewardBundle& SetFacialShowable(std::shared_ptr<const IShowable> showable);
    RewardBundle& SetFirstRewardAsFacial();

    /// Raised with the window that has shown it.
    Event<IView<>*>& Shown() { return shown; }
    // Does the same as a part of making the bundle.
    RewardBundle& SubscribeOnShownEvent(std::function<void()> shown);
    RewardBundle& SubscribeOnShownEvent(std::function<void(IView<>*)> shown);
    /// A reward window calls this once when it has shown the bundle.
    void OnShow(IView<>& rewardWindow);
    /// What follows from being shown. With null for a bundle that no window can show.
    void MarkShown(IView<>* rewardWindow);
    /// Sends like `Shown`, and at once when the bundle has been shown already.
    static Stream<IView<>*> ObserveShown(const std::shared_ptr<RewardBundle>& bundle);

    /// Hands the rewards over if their time is when they are shown.
    void GainIfOnShown() const;

private:
    int id;
    ShowableRewardList processedRewards;
    RewardGainPolicy gainPolicy = RewardGainPolicy::Manually;
    std::string source;
    Services::Values eventArgs;
    std::shared_ptr<const IShowable> facialShowable;
    std::optional<Handle<IView<>>> shownIn;
    Event<IView<>*> shown;
};

/// A window for rewards shows one of these.
using RewardBundlePointer = std::shared_ptr<RewardBundle>;

}  // namespace Vrumble
