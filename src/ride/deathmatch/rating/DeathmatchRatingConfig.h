#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble::Deathmatching {

/// What a kill is worth.
struct DeathmatchRatingConfig {
    REFLECT_RECORD(DeathmatchRatingConfig,
                   FIELDS(killerVrumblePointsBonus, killerRatingBonusCoeff, placeBonusCoefficient))

    int killerVrumblePointsBonus = 1000;
    float killerRatingBonusCoeff = 0.5f;       ///< the part of that bonus that each kill adds to a total, on top of it
    std::vector<float> placeBonusCoefficient;  ///< parts of the bonus that come on top for the first, the second…

    int RatingKillBonus() const { return int(killerRatingBonusCoeff * float(killerVrumblePointsBonus)); }
    /// The leader has place 0.
    float GetPlaceCoefficient(std::size_t place) const {
        return place < placeBonusCoefficient.size() ? placeBonusCoefficient[place] + 1 : 1;
    }
    int GetKillSPReward(std::size_t placeKilled) const {
        return int(float(killerVrumblePointsBonus) * GetPlaceCoefficient(placeKilled));
    }
};

}  // namespace Vrumble::Deathmatching
