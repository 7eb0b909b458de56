#pragma once

#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "engine/math/AnimationCurve.h"
#include "engine/scene/Handle.h"
#include "ride/deathmatch/settings/FakerBonusStats.h"
#include "ride/deathmatch/settings/FakerLeaderStats.h"
#include "ride/deathmatch/settings/FakerStats.h"
#include "ride/deathmatch/settings/FakerTickStats.h"

namespace Vrumble {
class AIDemeanor;
class PlayableArcadeCarAsset;
}  // namespace Vrumble

namespace Vrumble::Deathmatching {

/// A car that opponents drive.
struct FakerCar {
    DECLARE_RECORD(FakerCar)

    AnimationCurve leveledChances;  ///< by the opponent's level as a part of the car's highest
    Handle<PlayableArcadeCarAsset> carAsset;

    float GetCurrentLevelChance(int level) const;
};

/// The opponents of a deathmatch: how many, how strong, and in which cars.
class FakerSettings final : public ScriptableSettings<FakerSettings> {
    DECLARE_TYPE(FakerSettings)
public:
    int maxActiveContestantsCount = 8;  ///< that the simulated field grows towards
    float maxInvisTime = 4;             ///< seconds out of the picture after which one is simulated again
    /// Seconds that an opponent waits before each burst. It has the player's guns, which are tuned to fire at a press.
    float hesitation = 0;
    FakerTickStats tickStats;
    FakerLeaderStats leaderStats;
    FakerBonusStats bonusStats;
    /// Added to a preset's weight, by how well its level fits the field: from 0 for the best to 1.
    AnimationCurve bonusWeightAdjustment;
    std::vector<FakerStats> fakerStatsPresets;
    AnimationCurve leveledSkinChance;  ///< by a tenth of the level
    std::vector<FakerCar> fakerCars;
    Handle<AIDemeanor> defaultDemeanor;

    /// What is missing for making opponents; "" when nothing is.
    std::string FindFault() const;

    float GetNewFakerCurrentChance(int currentActives) const {
        return tickStats.GetNewPlayerCurrentChance(currentActives, maxActiveContestantsCount);
    }
    /// The sum of all opponents' levels that the field drifts towards.
    float TotalPreferredLevel() const;
    /// A preset by chance. Those that bring the field's level nearest to the preferred one are tried first.
    const FakerStats& GetRandomFakerStats(float currentTotalLevel) const;
    /// Chooses any preset, each with the same chance.
    const FakerStats& GetRandomFakerStats() const;
    /// The presets nearest to that level first.
    static void SortByDeviance(std::vector<const FakerStats*>& presets, float targetLevel);
    /// All presets drive alike.
    const AIDemeanor& GetDemeanor(const FakerStats& stats) const;
    PlayableArcadeCarAsset& GetCarAsset(const FakerStats& stats) const;
    bool ShouldSelectCustomSkin(const FakerStats& stats) const;

private:
    float MaxFakerWeight() const;
};

}  // namespace Vrumble::Deathmatching
