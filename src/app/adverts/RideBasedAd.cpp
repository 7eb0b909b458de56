/*
 * Counts rides and time to decide when an advert would be due. OnGameStart raises the count, and
 * OnReplayClicked tests it together with the player's total rides and the time since the last
 * advert. When all of them allow it, a short timer runs ShowInterstitial, which starts both
 * measures afresh.
 */
#include "app/adverts/RideBasedAd.h"

#include <limits>

#include "app/abtests/AbWrappers.h"
#include "app/profile/PlayerRecord.h"
#include "engine/events/Streams.h"
#include "engine/platform/services/Adverts.h"

namespace Vrumble {
namespace {

const TimeSpan TimeToAd = TimeSpan::FromMinutes(1);
constexpr double AdDelay = 0.7;  ///< seconds
/// New players are left alone for so many rides.
constexpr std::int64_t SinceRide = 5;

}  // namespace

std::int32_t RideBasedAd::GetRideCountToAd(InterstitialMode mode) {
    switch (mode) {
        case InterstitialMode::Hard:
            return 5;
        case InterstitialMode::Usual:
            return 2;
        default:
            // A count that rides won't reach in practice, so no advert comes due.
            return std::numeric_limits<std::int32_t>::max();
    }
}

RideBasedAd::RideBasedAd() : RideBasedAd(AbWrappers::fuel_vs_interstitial::GetInterstitialMode()) {}

RideBasedAd::RideBasedAd(InterstitialMode mode) : rideToAd(GetRideCountToAd(mode)) {}

void RideBasedAd::OnGameStart() {
    ++ridesSinceAd;
    InitInterstitial();
}

void RideBasedAd::OnReplayClicked(bool playsAgain) {
    // At exactly five rides the clock restarts, so ItsTimeToAd stays false for another minute even
    // though the ride total now suffices.
    if (TotalPlayedRides() == SinceRide) lastAdDate = DateTime::Now();
    // In Usual mode, a count of 1 returns here and a count of 2 goes on, provided that the player
    // plays again and enough time has passed.
    if (ridesSinceAd < rideToAd || !playsAgain || !ItsTimeToAd()) return;
    // The callback uses this object, so its subscription is held in a member of the same object.
    waiting.Add(Streams::Timer(AdDelay).Subscribe([this](Unit) { ShowInterstitial(); }));
}

std::int64_t RideBasedAd::TotalPlayedRides() {
    return PlayerRecord::Current().playedRides();
}

// The time must be over a minute; exactly one minute isn't enough.
bool RideBasedAd::ItsTimeToAd() const {
    return TotalPlayedRides() >= SinceRide && DateTime::Now() - lastAdDate > TimeToAd;
}

void RideBasedAd::InitInterstitial() {
    if (hasInterstitialRequest) return;
    hasInterstitialRequest = true;
    Services::Adverts::Current().LoadInterstitial();
}

void RideBasedAd::ShowInterstitial() {
    ridesSinceAd = 0;
    lastAdDate = DateTime::Now();
}

}  // namespace Vrumble
