/*
 * Answers for a car's rarity, price and upgrade levels, with fallbacks where the record is empty.
 * Init has to run before the levels are asked, since it gives FlexibleProgression the car and a
 * copy of the progression. Whether the player has upgrades is checked at each question and not
 * stored.
 */
#include "vehicles/catalogue/assets/PlayableVehicleMetadata.h"

#include "app/abtests/AbWrappers.h"
#include "core/values/Transaction.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(VehicleProgression_AssetBased, FIELDS(offset, progressionAsset))

DEFINE_TYPE(PlayableVehicleMetadata, FIELDS(icon, miniature, blueprintsIcon, renderEnvironment, description,
                                            progression, rarity, transaction, soundsPreset))

bool VehicleProgression::AllowProgression() {
    return AbWrappers::casual_mode::AllowProgression();
}

RawStats PlayableVehicleMetadata::FlexibleProgression::GetStatsAtLevel(int level) const {
    // IsValid is asked first because baseProgression uses its table without a check of its own.
    return baseProgression.IsValid() && VehicleProgression::AllowProgression()
               ? baseProgression.GetStatsAtLevel(level)
               : RawStats::FromArcadeStats(asset->Stats());
}

StatPoints PlayableVehicleMetadata::FlexibleProgression::GetPointsAtLevel(int level) const {
    // The points are worked out from the stats above and not read from the table, so they also fit
    // a car that keeps its own stats. The offset is added in both cases.
    return baseProgression.ApplyOffset(CarUpgradeSettings::Current().RawStatsToPoints(GetStatsAtLevel(level)));
}

Rarity* PlayableVehicleMetadata::GetRarity() const {
    return rarity ? rarity.Get() : RaritySettings::GetDefault();
}

bool PlayableVehicleMetadata::IsProvidable(ITransaction*& result) const {
    result = transaction;
    return result;
}

void PlayableVehicleMetadata::Init(PlayableArcadeCarAsset& asset) {
    Refresh();
    // The copy holds the offset as it is now, which is why a changed one needs another Init.
    flexibleProgression = FlexibleProgression(asset, progression);
}

}  // namespace Vrumble
