/*
 * Chooses what a new opponent is: its preset, its car and whether it gets a custom skin. Presets
 * are picked to bring the total level of the opponents towards a preferred sum, and the preset's
 * level then weighs the cars and the skin. The choices rely on filled lists and set assets, so
 * `FindFault` has to come back empty before they are used.
 */
#include "ride/deathmatch/settings/FakerSettings.h"

#include <algorithm>
#include <cmath>

#include "carlogic/ai/AIDemeanor.h"
#include "core/collections/RandomItem.h"
#include "engine/base/Format.h"
#include "engine/math/Random.h"
#include "engine/time/Stopwatch.h"
#include "ride/deathmatch/DeathmatchLog.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"

namespace Vrumble::Deathmatching {

DEFINE_TYPE(FakerCar, FIELDS(leveledChances, carAsset))
DEFINE_TYPE(FakerSettings,
            BASES(ScriptableSettings<FakerSettings>)
                FIELDS(maxActiveContestantsCount, maxInvisTime, hesitation, tickStats, leaderStats, bonusStats,
                       bonusWeightAdjustment, fakerStatsPresets, leveledSkinChance, fakerCars, defaultDemeanor))

float FakerCar::GetCurrentLevelChance(int level) const {
    // Level 5 of 20 reads the curve at 0.25. The casts keep the division from being cut to whole
    // numbers.
    return leveledChances.Evaluate(float(level) / float(carAsset->Metadata().Progression().MaxLevel()));
}

std::string FakerSettings::FindFault() const {
    // The test for an empty list must come first, as `MaxFakerWeight` needs at least one preset.
    // The negated comparison also catches a weight that is not a number.
    if (fakerStatsPresets.empty() || !(MaxFakerWeight() > 0)) return "FakerSettings has no presets";
    if (fakerCars.empty()) return "FakerSettings has no cars";
    if (std::ranges::any_of(fakerCars, [](const FakerCar& car) { return !car.carAsset; }))
        return "FakerSettings has a car without an asset";
    if (!defaultDemeanor) return "FakerSettings has no demeanor";
    if (!(tickStats.duration > 0)) return "FakerSettings has ticks without a duration";
    return "";
}

float FakerSettings::MaxFakerWeight() const {
    return std::ranges::max(fakerStatsPresets, {}, &FakerStats::weight).weight;
}

float FakerSettings::TotalPreferredLevel() const {
    float sum = 0;
    for (const FakerStats& preset : fakerStatsPresets) sum += preset.GetWeightedLevel();
    // With a sum of 12, three presets and a highest weight of 2, this gives 18.
    return sum * float(fakerStatsPresets.size()) / MaxFakerWeight();
}

const FakerStats& FakerSettings::GetRandomFakerStats(float currentTotalLevel) const {
    // If 18 is preferred and 14 is there, 4 is missing, and presets near level 4 come first. Below
    // 0, the lowest levels are nearest.
    const float missing = TotalPreferredLevel() - currentTotalLevel;
    std::vector<const FakerStats*> sorted;
    for (const FakerStats& preset : fakerStatsPresets) sorted.push_back(&preset);
    SortByDeviance(sorted, missing);

    const float roll = Random::Shared().Real(0, MaxFakerWeight());
    // The first preset to reach the roll wins, so a near level goes before a high weight. The
    // adjustment is read by rank: at 0, 0.25, 0.5 and 0.75 for four presets, never at 1.
    for (std::size_t i = 0; i < sorted.size(); ++i)
        if (sorted[i]->weight + bonusWeightAdjustment.Evaluate(float(i) / float(sorted.size())) >= roll)
            return *sorted[i];
    return *sorted.front();  // an adjustment below 0 has let none reach the roll
}

const FakerStats& FakerSettings::GetRandomFakerStats() const {
    return GetRandomItem(fakerStatsPresets);
}

void FakerSettings::SortByDeviance(std::vector<const FakerStats*>& presets, float targetLevel) {
    // For a target of 4, the levels 2, 5 and 9 are ordered 5, 2, 9. Equal distances keep the order
    // of the settings.
    std::ranges::stable_sort(presets, {},
                             [=](const FakerStats* preset) { return std::abs(targetLevel - float(preset->carLevel)); });
}

const AIDemeanor& FakerSettings::GetDemeanor(const FakerStats&) const {
    return *defaultDemeanor;
}

PlayableArcadeCarAsset& FakerSettings::GetCarAsset(const FakerStats& stats) const {
    Stopwatch watch;
    watch.Restart();
    const auto chanceOf = [&](const FakerCar& car) { return car.GetCurrentLevelChance(stats.carLevel); };
    const float best = chanceOf(*std::ranges::max_element(fakerCars, {}, chanceOf));
    // Kept at or below the best chance, so at least one car remains to pick from.
    const float roll = std::min(best, Random::Shared().Real(0, best));
    std::vector<PlayableArcadeCarAsset*> remaining;
    for (const FakerCar& car : fakerCars)
        if (chanceOf(car) >= roll) remaining.push_back(car.carAsset);
    DeathmatchLog::Print(Format("choosed {0} stats for {1:0,0} ticks", remaining.size(), watch.ElapsedTicks()));
    return *GetRandomItem(remaining);
}

bool FakerSettings::ShouldSelectCustomSkin(const FakerStats& stats) const {
    // The scale is fixed: level 5 reads the curve at 0.5, whatever the highest level of the car.
    return leveledSkinChance.Evaluate(float(stats.carLevel) / 10) > Random::Shared().Real(0, 1);
}

}  // namespace Vrumble::Deathmatching
