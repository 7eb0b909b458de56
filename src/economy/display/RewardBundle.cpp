/*
 * Carries processed rewards from the pipeline to the window that shows them. The factories process
 * raw rewards and gain them at once under OnProcessed; under OnShown the gain waits until a window
 * calls OnShow or someone calls MarkShown. That moment is also recorded and raised, so observers
 * can come before or after it.
 */
#include "economy/display/RewardBundle.h"

#include "economy/EconomyEvents.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/pipeline/Reward.h"

namespace Vrumble {

RewardBundle::RewardBundle(ShowableRewardList processedRewards) : processedRewards(std::move(processedRewards)) {
    static constinit int counter = 0;
    // Counts up before use, so the first bundle gets 1.
    id = ++counter;
}

RewardBundlePointer RewardBundle::FromProcessedReward(ShowableRewardList processed, RewardGainPolicy gainPolicy) {
    // Has to come before the move below, which takes the rewards out of processed.
    if (gainPolicy == RewardGainPolicy::OnProcessed) Reward::Gain(processed);
    auto bundle = std::make_shared<RewardBundle>(std::move(processed));
    bundle->gainPolicy = gainPolicy;
    return bundle;
}

RewardBundlePointer RewardBundle::FromRawReward(const RewardList& rewards, RewardGainPolicy gainPolicy) {
    return FromProcessedReward(Reward::GetFullProcessed(rewards), gainPolicy);
}

RewardBundlePointer RewardBundle::FromFacingAsset(BaseScriptableReward& asset, RewardGainPolicy gainPolicy) {
    auto bundle = FromRawReward(asset.Share(), gainPolicy);
    // The asset is used twice: its processed form is what is gained, and the asset itself is the
    // face of the bundle.
    bundle->SetFacialShowable(asset.Share());
    return bundle;
}

RewardBundle& RewardBundle::AssignSource(std::string value, Services::Values evArgs) {
    source = std::move(value);
    eventArgs = std::move(evArgs);
    return *this;
}

RewardBundle& RewardBundle::SetFacialShowable(std::shared_ptr<const IShowable> showable) {
    facialShowable = std::move(showable);
    return *this;
}

RewardBundle& RewardBundle::SetFirstRewardAsFacial() {
    // An empty bundle gets a null face.
    return SetFacialShowable(processedRewards.empty() ? nullptr : processedRewards.front());
}

RewardBundle& RewardBundle::SubscribeOnShownEvent(std::function<void()> shown) {
    // Wraps the callback in one that ignores the view and passes it to the overload below.
    return SubscribeOnShownEvent([shown = std::move(shown)](IView<>*) { shown(); });
}
RewardBundle& RewardBundle::SubscribeOnShownEvent(std::function<void(IView<>*)> shown) {
    // The subscription isn't handed back, so the caller can't end it, and whatever the callback
    // captures has to stay valid.
    Shown().Subscribe(std::move(shown)).KeepForever();
    return *this;
}

void RewardBundle::OnShow(IView<>& rewardWindow) {
    EventParams event = EVENT::REWARD::CUSTOM("WINDOW_SHOW");
    event.Param("source", source);
    EventParamsExtensions::AddRewards(event, processedRewards).Params(eventArgs).Log();
    // Comes after the log call, so the event is logged before an OnShown gain.
    MarkShown(&rewardWindow);
}

void RewardBundle::MarkShown(IView<>* rewardWindow) {
    // Gains first, so that subscribers to the event find the rewards already gained.
    GainIfOnShown();
    // Set before the event is raised, so a handler that starts observing during it gets the view
    // too.
    shownIn = Handle<IView<>>(rewardWindow);
    shown.Raise(rewardWindow);
}

Stream<IView<>*> RewardBundle::ObserveShown(const std::shared_ptr<RewardBundle>& bundle) {
    // The captured pointer keeps the bundle alive as long as the stream's function exists.
    return Stream<IView<>*>([bundle](Observer<IView<>*> observer) {
        // Late observers are told at once. The observer is called here before its function is
        // moved into the subscription.
        if (bundle->shownIn) observer.next(bundle->shownIn->Get());
        return bundle->Shown().Subscribe(std::move(observer.next));
    });
}

void RewardBundle::GainIfOnShown() const {
    // Under OnProcessed the factory has gained the rewards already, so doing it here as well would
    // pay twice.
    if (gainPolicy == RewardGainPolicy::OnShown) Reward::Gain(processedRewards);
}

}  // namespace Vrumble
