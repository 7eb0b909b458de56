/*
 * Answers advert requests without asking the service to show anything. Rewarded and interstitial
 * requests both go through ShowPlacement, which logs the request and reports Finished to the
 * callback, and the analytics event follows. Messages logged before Initialize are dropped.
 */
#include "app/adverts/Ads.h"

#include "app/abtests/AbWrappers.h"
#include "app/analytics/Events.h"
#include "core/logs/Log.h"
#include "engine/base/Format.h"
#include "engine/platform/services/Adverts.h"

namespace Vrumble {
namespace {

Log* adsLog = nullptr;

}  // namespace

void Ads::Initialize() {
    // The log doubles as the sign that this has run, so a second call neither subscribes nor
    // starts the service again.
    if (adsLog) return;
    adsLog = new Log("ads", Log::Options::Create_8KB());
    auto& service = Services::Adverts::Current();
    // Subscribing comes before Start, so that a change raised while starting is heard too.
    service.RewardedAvailabilityChanged
        .Subscribe([](bool isAvailable) {
            LogMessage(Format("iron source reward video availability changed ({0})", isAvailable));
        })
        .KeepForever();
    service.Start();
}

bool Ads::IsRewardedAdReady() {
    return Services::Adverts::Current().IsRewardedReady();
}

void Ads::ShowRewarded(const std::string& placement, const AdShowResultDelegate& callback,
                       const std::string& location) {
    ShowPlacement(placement, callback, location);
    // The callback has already run by now. A request without one isn't counted.
    if (callback) EVENT::ADS::RVA_LOG();
}

void Ads::ShowInterstitial(const AdShowResultDelegate& callback, const std::string& location) {
    ShowPlacement(PlacementID::Interstitial::Basic, callback, location);
    if (callback) EVENT::ADS::IBA_LOG();
}

// GetInterstitialId ignores the mode, so for now each group gets Interstitial::Basic.
const char* Ads::GetMainInterstitialId() {
    return PlacementID::GetInterstitialId(AbWrappers::fuel_vs_interstitial::GetInterstitialMode());
}

const char* Ads::PlacementID::GetRewardedVideoId(InterstitialMode mode) {
    switch (mode) {
        case InterstitialMode::Hard:
            return RewardedAd::HardInterstitial;
        case InterstitialMode::Usual:
            return RewardedAd::WhenInterstitial;
        // Takes None, and also the unnamed value 3 that a group number can be cast to.
        default:
            return RewardedAd::Basic;
    }
}

void Ads::ShowPlacement(const std::string& placement, const AdShowResultDelegate& callback,
                        const std::string& location) {
    LogMessage(placement + " finished for " + location);
    if (callback) callback(ShowResult::Finished);
}

void Ads::LogMessage(const std::string& message) {
    if (adsLog) adsLog->AddText(message);
}

}  // namespace Vrumble
