/*
 * Compares cars by rarity, by ownership and by their place in the garage. A comparison asks its
 * second question only when the first gives 0. Ownership is read from the garage at each call, so
 * a sorted list has to be sorted again after the player opens a car.
 */
#include "vehicles/catalogue/assets/CarOrder.h"

#include "economy/garage/Garage.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble::Vehicle {
namespace {

int ByRarity(const PlayableArcadeCarAsset& x, const PlayableArcadeCarAsset& y) {
    // A car without a rarity of its own ranks with the default one, which GetRarity returns for
    // it.
    return Rarity::Comparer::ById(x.Metadata().GetRarity(), y.Metadata().GetRarity());
}

}  // namespace

int CompareByOpening(const std::string& x, const std::string& y) {
    // With x owned and y not, this is 0 - 1 = -1, so x comes first.
    const int order = Garage::IsCarOpened(y) - Garage::IsCarOpened(x);
    return order ? order : Garage::CompareByIndex(x, y);
}

int CompareByIdOrIndex(const PlayableArcadeCarAsset& x, const PlayableArcadeCarAsset& y) {
    const int order = ByRarity(x, y);
    return order ? order : Garage::CompareByIndex(x.ModelName(), y.ModelName());
}

int CompareByRarity(const PlayableArcadeCarAsset& x, const PlayableArcadeCarAsset& y) {
    const int order = ByRarity(x, y);
    return order ? order : CompareByOpening(x.ModelName(), y.ModelName());
}

int CompareByRarity_FirstByOpen(const PlayableArcadeCarAsset& x, const PlayableArcadeCarAsset& y) {
    const int order = CompareByOpening(x.ModelName(), y.ModelName());
    return order ? order : CompareByIdOrIndex(x, y);
}

}  // namespace Vrumble::Vehicle
