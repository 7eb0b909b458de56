/*
 * Picks what a car box gives. A category is drawn by chance, and the rest are lined up behind it
 * as fallbacks; the first car in that order that qualifies wins. If no car can be dropped, the box
 * may turn to blueprints, and after that to a fixed reward. GetRarityChance works out the odds
 * along the same sequence without drawing, so a change to the order must keep both in step.
 */
#include "economy/boxes/CarBox.h"

#include <algorithm>

#include "core/collections/RandomItem.h"
#include "core/values/Transaction.h"
#include "economy/garage/CarBindedBlueprints.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/RewardTypeExtensions.h"
#include "economy/prices/IPrice.h"
#include "engine/math/Random.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(CarBox, BASES(RewardBoxAsset) FIELDS(rollPriority, categories, icon, blueprintsAmend, exclusiveAmend))

std::shared_ptr<IReward> CarBox::OpenReward() {
    if (std::shared_ptr<IBaseReward> rolled; TryRollBaseReward(rolled)) return rolled;
    // Null when no fixed reward is configured, so callers have to expect an empty box.
    return exclusiveAmend ? Lend<IReward>(*exclusiveAmend) : nullptr;
}

bool CarBox::TryRollBaseReward(std::shared_ptr<IBaseReward>& reward) const {
    // Overwrites whatever the caller passed in, with null on failure.
    reward = RollBaseReward();
    return reward != nullptr;
}

std::shared_ptr<IBaseReward> CarBox::RollBaseReward() const {
    for (const std::string& modelName : RollRandomAndSequenceCars())
        if (CanDrop(modelName)) return RewardTypeExtensions::ToReward(RewardType::FromName_Unique("Car." + modelName));
    // In this mode CanDrop has already accepted opened cars that can still use blueprints, so
    // there is no second pass.
    if (rollPriority == RollPriority::JustRandom) return nullptr;
    // Draws a new category instead of going on with the first order. Opened cars count now, if
    // they can still take blueprints.
    for (const std::string& modelName : RollRandomAndSequenceCars())
        if (IsAvailableToDropOrUpgrade(modelName))
            return std::make_shared<CarBindedBlueprints>(modelName, blueprintsAmend);
    return nullptr;
}

bool CarBox::CanDrop(const std::string& modelName) const {
    const bool isJustRandom = rollPriority == RollPriority::JustRandom;
    return (isJustRandom ? IsAvailableToDropOrUpgrade : IsAvailableToDrop)(modelName) &&
           RewardType::FromName_Unique("Car." + modelName);  // the first car of all is in no box
}

bool CarBox::CanDropCarOf(const ChancedCategory& category) const {
    std::vector<std::string> cars;
    VehicleCatalogue::HasCarsInRarityGroups(category.rarityName, cars);
    return std::ranges::any_of(cars, [this](const std::string& modelName) { return CanDrop(modelName); });
}

bool CarBox::HasNewCar() const {
    // Looks at ownership and availability alone; the chances of the categories play no part.
    return std::ranges::any_of(categories, [](const ChancedCategory& category) {
        std::vector<std::string> cars;
        VehicleCatalogue::HasCarsInRarityGroups(category.rarityName, cars);
        return std::ranges::any_of(cars, IsAvailableToDrop);
    });
}

float CarBox::GetRarityChance(const Rarity& rarity) const {
    float sum = 0, all = 0;
    for (int rolled = 0; rolled < int(categories.size()); ++rolled) {
        all += categories[rolled].chance;
        // Follows the fallback order for each category that could be drawn. With chances 70, 20
        // and 10 and no car left in the first, a draw of the first falls to the second, whose
        // chance becomes (70 + 20) / 100 = 0.9.
        for (const int index : SequenceFrom(rolled)) {
            if (!CanDropCarOf(categories[index])) continue;
            if (categories[index].rarityName == rarity.Name()) sum += categories[rolled].chance;
            // Only the first category with a fitting car gets the chance; without this it would be
            // counted several times.
            break;
        }
    }
    // Covers a box without categories and one whose chances are all 0.
    return all > 0 ? sum / all : 0;
}

int CarBox::RollTargetRarityIndex() const {
    float all = 0;
    for (const ChancedCategory& category : categories) all += category.chance;

    const int last = int(categories.size()) - 1;
    const float drawn = Random::Shared().Real(0, all);
    // Also catches a total of 0. Without this a drawn 0 would pick the first category even if its
    // own chance were 0.
    if (!(drawn > 0)) return last;
    float sum = 0;
    // Adds up chances until they reach the drawn value: with 70, 20 and 10, a drawn 75 passes 70
    // and stops at 90, index 1. The last category takes what remains, rounding included.
    for (int i = 0; i < last; ++i)
        if ((sum += categories[i].chance) >= drawn) return i;
    return last;
}

Rarity* CarBox::RollTargetRarity() const {
    // With no categories the index is -1, and at() throws std::out_of_range.
    return RaritySettings::Current().FromName(categories.at(RollTargetRarityIndex()).rarityName);
}

std::vector<int> CarBox::RollRandomAndSequenceIndices() const {
    return SequenceFrom(RollTargetRarityIndex());
}

std::vector<int> CarBox::SequenceFrom(int rolled) const {
    std::vector<int> indices;
    // With three categories and 1 drawn the order is 1, 2, 0. The lower bound makes -1 give an
    // empty list.
    for (int i = rolled; i >= 0 && i < int(categories.size()); ++i) indices.push_back(i);
    // Runs backwards, so the nearest earlier category is tried first.
    for (int i = rolled - 1; i >= 0; --i) indices.push_back(i);
    return indices;
}

std::vector<std::string> CarBox::RollRandomAndSequenceNames() const {
    std::vector<std::string> names;
    for (const int index : RollRandomAndSequenceIndices()) names.push_back(categories[index].rarityName);
    return names;
}

std::vector<std::string> CarBox::RollRandomAndSequenceCars() const {
    std::vector<std::string> all, cars;
    for (const std::string& rarityName : RollRandomAndSequenceNames()) {
        VehicleCatalogue::HasCarsInRarityGroups(rarityName, cars);
        // Shuffles within one rarity before appending, so the order of the rarities stays as
        // drawn.
        Shuffle(cars);
        all.insert(all.end(), cars.begin(), cars.end());
    }
    return all;
}

bool CarBox::IsAvailableToDrop(const std::string& modelName) {
    return !Garage::IsCarOpened(modelName) && AssetExistsAndNotProvideable(modelName);
}

bool CarBox::IsAvailableToDropOrUpgrade(const std::string& modelName) {
    Garage::CarInfo* info = nullptr;
    // An opened car counts while it can take more blueprints, and the asset check is not asked for
    // it. A car that isn't opened has to pass that check.
    return Garage::IsCarOpened(modelName, info)
               ? info->IsBlueprintable(CarUpgradeSettings::Current().GetMaxTotalBlueprints())
               : AssetExistsAndNotProvideable(modelName);
}

bool CarBox::AssetExistsAndNotProvideable(const std::string& modelName) {
    const PlayableArcadeCarAsset* car = VehicleCatalogue::GetCarAsset(modelName);
    if (!car) return false;
    ITransaction* transaction = nullptr;
    if (!car->Metadata().IsProvidable(transaction)) return true;
    const auto* price = dynamic_cast<const IMoneyPrice*>(transaction);
    // A providable car is held back only for a gold price; one with another price, or with a
    // transaction that is no money price, can still be in a box.
    return !price || price->Type() != &WealthType::Money::Gold;
}

}  // namespace Vrumble
