#pragma once

#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ride/deathmatch/rating/DeathmatchRatingConfig.h"

namespace Vrumble::Deathmatching {

/// Gives contestants their totals, and their order in the table.
class DeathmatchScoreCalculator {
public:
    explicit DeathmatchScoreCalculator(const DeathmatchRatingConfig& config = {})
        : killBonus(config.RatingKillBonus()) {}

    /// The score and a bonus for each kill. -1 for nobody.
    int GetTotalScore(const DeathmatchContestant* contestant) const {
        return contestant ? contestant->score + contestant->kills * killBonus : -1;
    }
    /// Below 0 when `x` comes first, which the higher total does.
    int Compare(const DeathmatchContestant* x, const DeathmatchContestant* y) const {
        return GetTotalScore(y) - GetTotalScore(x);
    }

private:
    int killBonus;
};

}  // namespace Vrumble::Deathmatching
