#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "economy/garage/BlueprintSettings.h"
#include "economy/garage/CarBindedBlueprints.h"
#include "economy/garage/Garage.h"

namespace Vrumble {

/// Says how much a car of the garage needs blueprints.
class CarInfoWeightCalculator {
public:
    CarInfoWeightCalculator(const BlueprintSettings& settings, std::int32_t totalCrashes, std::int64_t totalBlueprints)
        : settings(&settings), totalCrashes(totalCrashes), totalBlueprints(totalBlueprints) {}

    float GetWeight(const Garage::NamedCarInfo& info) const { return ComputeBaseWeight(*info.info); }
    float ComputeBaseWeight(const Garage::CarInfo& info) const;

private:
    Handle<const BlueprintSettings> settings;
    std::int32_t totalCrashes;
    std::int64_t totalBlueprints;
};

/// A car and what part of the blueprints it gets.
class WeightedVehicleInfo final : public IVehicleInfo {
public:
    WeightedVehicleInfo(std::string modelName, float weight) : modelName(std::move(modelName)), weight(weight) {}

    std::string ModelName() const override { return modelName; }
    float Weight() const { return weight; }
    float Share() const { return weight; }
    /// The heaviest comes first.
    int CompareTo(const WeightedVehicleInfo& other) const { return (weight < other.weight) - (weight > other.weight); }

private:
    std::string modelName;
    float weight;
};

/// Spreads blueprints over the cars that need them most. It knows the cars as they were when it was made.
class CarDistributor {
public:
    // Added to the sums over all cars, so that the first few blueprints and crashes don't decide everything.
    static constexpr std::int32_t kBaseTotalCrashes = 10;
    static constexpr std::int64_t kBaseTotalBlueprints = 10;

    using CarShare = Garage::CarShare;

    explicit CarDistributor(const std::vector<Garage::NamedCarInfo>& infos);

    /// The heaviest cars, so many at most.
    std::vector<WeightedVehicleInfo> Take(int count) const;

    /// What each of the heaviest cars gets, less those that get nothing. All together it is the whole amount, unless
    /// there is no car.
    std::vector<CarShare> Distribute(std::int64_t totalWealth, int carCount) {
        return Split(totalWealth, Take(carCount));
    }
    /// An even split over the given cars, known or not. Without any, the heaviest car gets all.
    std::vector<CarShare> Distribute(std::int64_t totalWealth, const std::vector<const IVehicleInfo*>& vehicles);

    // The following functions make rewards of the shares.

    std::vector<CarBindedBlueprints> DistributeBlueprints(std::int64_t totalWealth, int carCount) {
        return ToRewards(Distribute(totalWealth, carCount));
    }
    std::vector<CarBindedBlueprints> DistributeBlueprints(std::int64_t totalWealth,
                                                          const std::vector<const IVehicleInfo*>& vehicles) {
        return ToRewards(Distribute(totalWealth, vehicles));
    }
    /// Empty when no car can use them.
    CarBindedBlueprints DistributeToSingleCar(std::int64_t total);

    /// The sum of the cars' shares in the last distribution.
    float TotalShare() const { return totalShare; }

private:
    std::vector<CarShare> Split(std::int64_t totalWealth, const std::vector<WeightedVehicleInfo>& cars);
    static std::vector<CarBindedBlueprints> ToRewards(const std::vector<CarShare>& shares);

    std::vector<WeightedVehicleInfo> list;
    float totalShare = 0;
};

}  // namespace Vrumble
