/*
 * Weighs cars by their part of all blueprints and crashes, then splits an amount in proportion to
 * the weights. The weighing and sorting happen once, in the constructor, so later calls work from
 * the same list even if the garage has changed since. Weighted and even splits share the same
 * arithmetic.
 */
#include "economy/garage/CarDistributor.h"

#include <algorithm>
#include <cmath>

#include "core/collections/CollectionsExtensions.h"

namespace Vrumble {

DEFINE_TYPE(BlueprintSettings, BASES(ScriptableSettings<BlueprintSettings>)
                                   FIELDS(baseChance, blueprintsDependencyChart, crashesDependencyChart))

namespace {

/// The nearest whole number, but never more than what is left.
std::int64_t ToWhole(double amount, std::int64_t left) {
    const double part = std::nearbyint(amount);
    // If the shares add up to 0, the amount is NaN. Both comparisons are then false and the result
    // is 0, so NaN is never converted to an integer.
    if (part >= double(left)) return left;
    return part > 0 ? std::int64_t(part) : 0;  // also when nobody has a share
}

}  // namespace

float CarInfoWeightCalculator::ComputeBaseWeight(const Garage::CarInfo& info) const {
    // The totals include the base of 10, which keeps the divisor above zero in a new garage. With
    // the default curves a car without blueprints and crashes weighs 0.2 + 2 + 0.5 = 2.7.
    return settings->baseChance +
           settings->blueprintsDependencyChart.Evaluate(float(info.blueprints) / float(totalBlueprints)) +
           settings->crashesDependencyChart.Evaluate(float(info.crashes) / float(totalCrashes));
}

CarDistributor::CarDistributor(const std::vector<Garage::NamedCarInfo>& infos) {
    std::int32_t totalCrashes = kBaseTotalCrashes;
    std::int64_t totalBlueprints = kBaseTotalBlueprints;
    for (const Garage::NamedCarInfo& car : infos) {
        totalCrashes += car.info->crashes;
        totalBlueprints += car.info->blueprints;
    }
    const CarInfoWeightCalculator calculator(BlueprintSettings::Current(), totalCrashes, totalBlueprints);
    for (const Garage::NamedCarInfo& car : infos) list.emplace_back(car.ModelName(), calculator.GetWeight(car));
    // Stable, so cars of equal weight keep the order in which they were passed in.
    std::ranges::stable_sort(list, [](const auto& x, const auto& y) { return x.CompareTo(y) < 0; });
}

std::vector<WeightedVehicleInfo> CarDistributor::Take(int count) const {
    // A negative count gives no cars, and one beyond the list gives them all.
    return {list.begin(), list.begin() + std::clamp(count, 0, int(list.size()))};
}

std::vector<CarDistributor::CarShare> CarDistributor::Distribute(std::int64_t totalWealth,
                                                                 const std::vector<const IVehicleInfo*>& vehicles) {
    if (vehicles.empty()) return Distribute(totalWealth, 1);
    // Equal weights make the split even: 10 over three cars gives 3, 3 and 4.
    return Split(totalWealth, Convert(vehicles, [](const IVehicleInfo* vehicle) {
                     return WeightedVehicleInfo(vehicle->ModelName(), 1);
                 }));
}

CarBindedBlueprints CarDistributor::DistributeToSingleCar(std::int64_t total) {
    const auto rewards = DistributeBlueprints(total, 1);
    return rewards.empty() ? CarBindedBlueprints() : rewards.front();
}

std::vector<CarDistributor::CarShare> CarDistributor::Split(std::int64_t totalWealth,
                                                            const std::vector<WeightedVehicleInfo>& cars) {
    totalShare = 0;
    for (const WeightedVehicleInfo& car : cars) totalShare += car.Share();

    std::vector<CarShare> shares;
    const double coeff = double(totalWealth) / double(totalShare);
    std::int64_t remaining = totalWealth;
    for (std::size_t i = 0; i < cars.size(); ++i) {
        const bool isLast = i + 1 == cars.size();
        // The last car takes the remainder, so rounding neither loses nor adds anything. 10 over
        // weights 2.7, 1.3 and 1 has a coefficient of 2: 5.4 becomes 5, 2.6 becomes 3, and the
        // last car gets 2.
        const std::int64_t amount = isLast ? remaining : ToWhole(coeff * double(cars[i].Share()), remaining);
        remaining -= amount;
        if (amount >= 1) shares.emplace_back(cars[i].ModelName(), amount);
    }
    return shares;
}

std::vector<CarBindedBlueprints> CarDistributor::ToRewards(const std::vector<CarShare>& shares) {
    return Convert(shares, [](const CarShare& share) { return CarBindedBlueprints(share.first, share.second); });
}

}  // namespace Vrumble
