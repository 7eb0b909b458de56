/*
 * Checks that rewarded adverts pay out at once without being shown, and that the advert between
 * rides waits for enough rides, a minute of time and a replay.
 */
#include <gmock/gmock.h>

#include "GameTest.h"
#include "app/adverts/Ads.h"
#include "app/adverts/RideBasedAd.h"
#include "app/profile/PlayerRecord.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"

using namespace Vrumble;
using testing::HasSubstr;
using testing::Not;

namespace {

std::string AdvertCalls() {
    return Files::Read(Services::CallRecord::File()).value_or("");
}

TEST(Ads, GiveThePlayerAtOnceWhatAnAdvertWouldGive) {
    // Without a callback there is nobody to reward, so nothing may be recorded.
    Ads::ShowRewarded(Ads::PlacementID::RewardChest, nullptr, "nobody waits");
    EXPECT_EQ(AdvertCalls(), "");
    std::optional<ShowResult> result;
    Ads::ShowRewarded(
        Ads::PlacementID::RewardChest,
        [&](ShowResult value) {
            result = value;
            // The callback runs before the call is recorded, and both happen before ShowRewarded
            // returns.
            EXPECT_EQ(AdvertCalls(), "");
        },
        "SponsorsContentWindow");
    EXPECT_EQ(result, ShowResult::Finished);
    EXPECT_THAT(AdvertCalls(), HasSubstr("rewarded_video"));
    EXPECT_THAT(AdvertCalls(), Not(HasSubstr("Adverts.Show")));
}

class RideBasedAdTest : public GameTest {};

TEST_F(RideBasedAdTest, ComesAfterEnoughRidesAndTime) {
    std::int64_t rides = 5;
    PlayerRecord::Current().playedRides = [&] { return rides; };
    RideBasedAd ad(InterstitialMode::Usual);
    ad.OnGameStart();
    clock.Advance(61);
    ad.OnReplayClicked(true);  // the fifth ride starts the clock
    ad.OnGameStart();
    rides = 6;
    clock.Advance(59);
    ad.OnReplayClicked(true);
    StepSeconds(1);
    EXPECT_EQ(ad.RidesSinceAd(), 2) << "a minute has to pass";
    // With the 59 seconds from before, this makes more than a minute, so time no longer holds the
    // advert back.
    clock.Advance(5);
    ad.OnReplayClicked(false);
    StepSeconds(1);
    EXPECT_EQ(ad.RidesSinceAd(), 2) << "none on the way to the menu";
    ad.OnReplayClicked(true);
    // The advert comes with a delay: not yet after 0.6 seconds, but by 0.8.
    StepSeconds(0.6);
    EXPECT_EQ(ad.RidesSinceAd(), 2);
    StepSeconds(0.2);
    EXPECT_EQ(ad.RidesSinceAd(), 0);
}

}  // namespace
