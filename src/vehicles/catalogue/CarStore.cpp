/*
 * Keeps the list of cars that players can own and looks them up by name, index or chance. The
 * order of `playables` carries meaning: indices refer to it, so `SortVehicles` can make an index
 * taken earlier point to another car.
 */
#include "vehicles/catalogue/CarStore.h"

#include <algorithm>

#include "core/collections/CollectionsExtensions.h"
#include "core/collections/LinqExtensions.h"
#include "core/collections/RandomItem.h"
#include "core/logs/Log.h"
#include "economy/garage/CarSourceSettings.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(CarStore, BASES(ScriptableSettings<CarStore>) FIELDS(obtainingDescriptions, playables))

OrderedMap<std::string, PlayableArcadeCarAsset*> CarStore::GetPlayables() const {
    OrderedMap<std::string, PlayableArcadeCarAsset*> map;
    // `try_emplace` doesn't overwrite, so a second car of the same name is noticed here instead of
    // replacing the first.
    for (PlayableArcadeCarAsset* car : playables)
        if (!map.try_emplace(car->ModelName(), car).second)
            throw ArgumentError("two cars are called " + car->ModelName());
    return map;
}

PlayableArcadeCarAsset& CarStore::GetRandom() const {
    return *GetRandomItem(playables);
}

PlayableArcadeCarAsset& CarStore::GetAssetAt_CouldChangeIndex(int& index) const {
    // Written back to the caller: with five cars, 7 becomes 2.
    index = LoopIndex(playables, index);
    return *playables.at(index);
}

int CarStore::IndexOf(const std::string& modelName) const {
    return Vrumble::IndexOf(playables, [&](PlayableArcadeCarAsset* car) { return car->ModelName() == modelName; });
}

void CarStore::SortVehicles() {
    TryDistinct(playables);
    // Stable, so cars of equal rarity keep the order they had among themselves.
    std::ranges::stable_sort(playables, [](const PlayableArcadeCarAsset* x, const PlayableArcadeCarAsset* y) {
        return Rarity::Comparer::ById(x->Metadata().OwnRarity(), y->Metadata().OwnRarity()) < 0;
    });
}

std::string CarStore::GetObtainingDescription(const PlayableArcadeCarAsset& car) const {
    // Being providable wins: such a car gets the purchase text even if a mission also rewards it.
    // The chest text is what remains for cars that are neither.
    if (car.Metadata().IsProvidable()) return obtainingDescriptions.purchaseDescription;
    return CarSourceSettings::IsRewardInMission(car) ? obtainingDescriptions.missionDescription
                                                     : obtainingDescriptions.chestDescription;
}

void CarStore::OnLoad() {
    ScriptableSettings<CarStore>::OnLoad();
    // Each car sets up its metadata anew whenever the store loads, so changes to the upgrade table
    // reach it.
    for (PlayableArcadeCarAsset* car : playables) car->Refresh();
    Log::Console("car store refreshed");
}

}  // namespace Vrumble
