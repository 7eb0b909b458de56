/*
 * Plays a series of whole deathmatches with an automatic driver and judges the spread of the
 * player's final places. The same template serves both styles of play, which differ in the
 * driver's type and in whether keys for weapons are tapped. The test bounds the average place of
 * the one and the share of wins of the other.
 */
#include <algorithm>
#include <cstdio>
#include <numeric>
#include <vector>

#include "Thumbs.h"
#include "engine/input/InputQueue.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ride/deathmatch/rating/DeathmatchRating.h"
#include "ride/modes/Deathmatch.h"
#include "ride/modes/ModeRideTest.h"

namespace Vrumble {
namespace {

/// Whole matches in the streets, for the places in their final tables.
class LongStandingsTest : public ModeRideTest {
protected:
    LongStandingsTest() {
        StartAtMission(8);
        CustomPrefs::SetBool("DeathInDeathmatch", true);
    }

    /// The player's places, the best first.
    template <class TDriver>
    std::vector<int> PlayMatches(const char* who, bool fires) {
        constexpr int Matches = 64;
        std::vector<int> places;
        for (int match = 0; match < Matches; ++match) {
            Choose("Deathmatch", match % 2 == 0 ? "Downtown" : "Suburb");
            Go();
            TDriver driver;
            // A match gets at most 400 s of 60 frames; normally the results end the loop earlier.
            for (int frame = 0; frame < 400 * 60 && results == 0; ++frame) {
                driver.Think();
                // One tap falls on every 30th frame: Up at 0, 120, 240 and Space at the three
                // between, such as 30, 60 and 90.
                if (fires && frame % 30 == 0) InputQueue::TapKey(frame % 120 == 0 ? Key::Up : Key::Space);
                Step();
            }
            const auto& table = dynamic_cast<Deathmatch&>(*GameMode::Current()).Rating().GameOverStats();
            // The player must be in the final table, as the entry found is read below. Index 0 is
            // place 1.
            const auto own = std::ranges::find(table, true, &Deathmatching::DeathmatchContestant::isPlayer);
            places.push_back(int(own - table.begin()) + 1);
            std::printf("%s: place %d of %d, with %d points and %d kills\n", who, places.back(), int(table.size()),
                        own->score, own->kills);
        }
        std::ranges::sort(places);
        return places;
    }
};

TEST_F(LongStandingsTest, WhoOnlyDrivesEndsInTheMiddleAndWhoHuntsTheLeaderOftenWins) {
    const std::vector<int> driven = PlayMatches<Thumbs>("only drives", false);
    const double place = std::accumulate(driven.begin(), driven.end(), 0.0) / double(driven.size());
    EXPECT_THAT(place, testing::AllOf(testing::Gt(2.5), testing::Lt(6))) << "of about eleven";

    const std::vector<int> hunted = PlayMatches<HudFollower>("hunts the leader", true);
    const auto wins = std::ranges::count(hunted, 1);
    // At least a fifth must be won, multiplied out to avoid rounding: of 64 matches 13 are enough,
    // as 65 >= 64, and 12 are not. The line below demands that at least one is lost.
    EXPECT_GE(wins * 5, std::ssize(hunted));
    EXPECT_LT(wins, std::ssize(hunted));
}

}  // namespace
}  // namespace Vrumble
