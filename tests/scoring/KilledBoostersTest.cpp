/*
 * Checks that boosters and the points that they have doubled stay in step on the disk when play is
 * cut short at a save.
 */
#include "SaveKills.h"
#include "app/ride/RideState.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "scoring/sheets/Score.h"

namespace Vrumble {

using ScoreSystem::Score;

TEST(KilledBoostersTest, AreSpentExactlyWhenTheirPointsAreSaved) {
    const std::string& boosters = WealthType::Bonus::VrumbleBooster_x2.FullName();
    SaveKills::AfterEach(
        [&] {
            Money::Put(boosters, 100);
            Wealth::SaveTotal();
        },
        [] {
            RideState::Current().isPlaying = true;
            // One booster doubles one point: 20 points take 20 boosters and count as 40, so 80 +
            // 40 / 2 is 100.
            Score::GainVrumblePoints("ride", 20, false);
            Garage::Crashed("Juggernaut");  // saves the wallet
            RideState::Current().isPlaying = false;
            Score::GainVrumblePoints("crash", 10, true);
        },
        [&] { EXPECT_EQ(Money::Get(boosters) + Score::Total().VrumblePoints() / 2, 100); });
}

}  // namespace Vrumble
