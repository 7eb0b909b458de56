#pragma once

#include "engine/events/Event.h"
#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Shows adverts: rewarded ones, which players ask for, and interstitials, which just come.
class Adverts : public Service<Adverts> {
public:
    virtual void Start() = 0;
    virtual bool IsRewardedReady() = 0;
    virtual void ShowRewarded(const std::string& placement) = 0;
    virtual void LoadInterstitial() = 0;
    virtual bool IsInterstitialReady() = 0;
    virtual void ShowInterstitial(const std::string& placement) = 0;

    Event<bool> RewardedAvailabilityChanged;

    static Adverts& StandIn();
};

}  // namespace Engine::Services
