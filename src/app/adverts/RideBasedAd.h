#pragma once

#include <cstdint>

#include "app/adverts/InterstitialMode.h"
#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

/// Decides after which rides an advert would come. Each game scene has one.
class RideBasedAd {
public:
    RideBasedAd();
    explicit RideBasedAd(InterstitialMode mode);

    void OnGameStart();
    /// The player leaves the result of a ride, for another one or for the menu.
    void OnReplayClicked(bool playsAgain);

    static std::int64_t TotalPlayedRides();
    bool ItsTimeToAd() const;
    int RidesSinceAd() const { return ridesSinceAd; }
    static std::int32_t GetRideCountToAd(InterstitialMode mode);

    /// Has the next advert loaded, once.
    void InitInterstitial();
    /// Players see none; the counting goes on as if they did.
    void ShowInterstitial();

private:
    DateTime lastAdDate = DateTime::Now();
    std::int32_t rideToAd;  ///< rides between two adverts
    std::int32_t ridesSinceAd = 0;
    bool hasInterstitialRequest = false;
    DisposableSet waiting;
};

}  // namespace Vrumble
