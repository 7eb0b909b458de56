/*
 * Draws a car with a seed taken from the end of an offer and puts it before fixed amounts.
 * `RefreshReward` has to run before `MainReward` can give a car. The inherited `Content` then
 * notices the new pointer and exchanges its first entry.
 */
#include "economy/assets/RandomCarComplexReward.h"

#include <algorithm>

#include "app/profile/Profile.h"
#include "core/collections/RandomItem.h"
#include "core/names/NameAnnotation.h"
#include "economy/garage/CarSourceSettings.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/RewardTypeExtensions.h"
#include "vehicles/catalogue/VehicleCatalogue.h"

namespace Vrumble {

DEFINE_TYPE(RandomCarComplexReward, BASES(PresentableComplexReward) FIELDS(selectFromRarity)
                                        NAMED_FIELD(rarity, NamedPopup("RaritySettings", "GetRarityNames").OrNone()))

std::shared_ptr<RandomCarComplexReward> RandomCarComplexReward::Create(
    std::vector<SerializableWealthReward_CustomIcon> rewards) {
    auto asset = Make<RandomCarComplexReward>();
    asset->wealths = std::move(rewards);
    return asset;
}

void RandomCarComplexReward::RefreshReward() {
    RefreshReward(Profile::Session().actualOffer.DueTime());
}

void RandomCarComplexReward::RefreshReward(DateTime offerEnd) {
    // The remainder stays below 2147483647, so it fits the 32-bit seed.
    const std::int32_t seed = RandomSeedFromTicks(offerEnd.ticks);
    SetMainReward(selectFromRarity ? GetRandomCarWithRarity(seed) : GetRandomCarFromSettingsList(seed));
}

std::shared_ptr<IUniqueReward> RandomCarComplexReward::GetRandomCarFromSettingsList(std::int32_t seed) {
    const auto cars = CarSourceSettings::Current().BoxCars_Unclaimed();
    // An empty list has no index to draw. The same seed leads to the same car only while the list
    // stays the same.
    return cars.empty() ? nullptr : cars[Random(seed).Below(int(cars.size()))];
}

std::shared_ptr<IUniqueReward> RandomCarComplexReward::GetRandomCarWithRarity(std::int32_t seed) const {
    std::vector<std::string> cars;
    VehicleCatalogue::HasCarsInRarityGroups(rarity, cars);
    // Asks for a known reward type as well, since the drawn name is looked up again below.
    const auto canBeWon = [](const std::string& modelName) {
        return !Garage::IsCarOpened(modelName) && RewardType::FromName_Unique("Car." + modelName);
    };
    // The draw needs at least one car that fits; a rarity without cars ends here, too.
    if (std::ranges::none_of(cars, canBeWon)) return nullptr;
    return RewardTypeExtensions::ToReward(
        RewardType::FromName_Unique("Car." + GetRandomItem_WithSeed(cars, canBeWon, seed)));
}

}  // namespace Vrumble
