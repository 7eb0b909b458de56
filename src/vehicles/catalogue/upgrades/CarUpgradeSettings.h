#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "core/values/IntSpan.h"
#include "economy/garage/Garage.h"
#include "economy/prices/IPrice.h"
#include "vehicles/stats/RawStats.h"

namespace Vrumble {

class PlayableArcadeCarAsset;

/// What upgrades cost, and what the stats of a car count for. A "CarUpgradeSettings.json" in the data folder replaces
/// the members that it has.
class CarUpgradeSettings final : public ScriptableSettings<> {
    DECLARE_TYPE(CarUpgradeSettings)

public:
    /// One step. The bucks are spent; the blueprints only have to be there.
    class UpgradeCost final : public IMoneyPrice {
        DECLARE_RECORD(UpgradeCost)

    public:
        UpgradeCost() = default;
        UpgradeCost(std::int32_t bucks, std::int32_t blueprints) : bucks(bucks), blueprints(blueprints) {}
        static UpgradeCost Create(std::int32_t bucks, std::int32_t blueprints) { return {bucks, blueprints}; }

        WealthType::Money* Type() const override { return &WealthType::Money::Bucks; }
        std::int64_t Amount() const override { return bucks; }

        bool IsEnoughBucks() const;
        bool IsEnoughBucks(std::int64_t amount) const { return amount >= bucks; }
        bool IsEnoughBlueprints(std::int64_t amount) const { return amount >= blueprints; }
        bool IsEnoughBlueprints(const Garage::CarInfo& info) const { return IsEnoughBlueprints(info.blueprints); }
        /// A car that the garage doesn't hold has none.
        bool IsEnoughBlueprints(const IVehicleInfo& info) const;
        template <class Info>
        bool IsEnoughStuff(const Info& info) const {
            return IsEnoughBucks() && IsEnoughBlueprints(info);
        }

        /// Asks for the bucks alone, as `Pay` does.
        bool IsSufficientFunds() const override { return IsEnoughBucks(); }
        void Pay(const PurchaseResultHandler& onResult) override;

        std::int32_t bucks = 0;
        std::int32_t blueprints = 0;  ///< in total
    };

    /// The price of one upgrade for one car of the garage.
    class UpgradePrice final : public IPrice {
    public:
        UpgradePrice() = default;
        UpgradePrice(UpgradeCost cost, Garage::CarInfo* info) : cost(cost), info(info) {}

        const UpgradeCost& GetUpgradeCost() const { return cost; }
        /// Null for an empty price.
        Garage::CarInfo* GetCarInfo() const { return info; }

        bool IsEnoughBlueprints() const { return info && cost.IsEnoughBlueprints(*info); }
        bool IsEnoughBucks() const { return cost.IsEnoughBucks(); }
        bool IsSufficientFunds() const override { return IsEnoughBlueprints() && IsEnoughBucks(); }
        /// Declined when blueprints are missing.
        void Pay(const PurchaseResultHandler& onResult) override;

    private:
        UpgradeCost cost;
        Garage::CarInfo* info = nullptr;
    };

    /// How much each stat counts for the points that players see.
    struct CarStatsCalculator {
        DECLARE_RECORD(CarStatsCalculator)

        float integrityWeight = 1;
        float armorWeight = 1;
        float torqueWeight = 1;
        float boostWeight = 1;

        float ArmorPointsWeightSum() const { return armorWeight + integrityWeight; }
        float PowerPointsWeightSum() const { return torqueWeight + boostWeight; }
    };

    /// Names one of the stats: `&RawStats::torque`.
    using Selector = float RawStats::*;

    /// Loaded on first use, and kept.
    static CarUpgradeSettings& Current();

    /// Writes the settings for the file in the data folder.
    std::string ToJson() const;
    /// Members that the text doesn't have stay. So do all when it can't be used: then it raises DataError.
    void OverwriteFromJson(std::string_view json);

    int MinLevel() const { return minLevel; }
    void SetMinLevel(int value) { minLevel = value; }
    int MaxLevel() const { return maxLevel; }
    void SetMaxLevel(int value) { maxLevel = value; }
    const RawStats& BaseStats() const { return baseStats; }
    void SetBaseStats(const RawStats& value) { baseStats = value; }
    const RawStats& PerLvlStats() const { return perLvlStats; }
    void SetPerLvlStats(const RawStats& value) { perLvlStats = value; }

    int LevelToIndex(int level) const;
    /// The cost of going from this level to the next.
    const UpgradeCost& GetUpgradeCost(int currentLevel) const {
        return levelCostProgression[LevelToIndex(currentLevel)];
    }
    /// False, with the price of the last step, at the highest level. False and an empty price for a car without
    /// upgrades.
    bool IsUpgradeable(const PlayableArcadeCarAsset& car, UpgradePrice& price) const;
    /// The blueprints between which a car of that level stands.
    IntSpan GetPrevNextBlueprints(int level) const;
    /// More than these are of no use to a car.
    int GetMaxTotalBlueprints() const { return levelCostProgression.back().blueprints; }
    int GetTotalBucksToFullUpgrade() const;

    StatPoints RawStatsToPoints(const RawStats& from) const;
    int GetPoints(Selector selector, const RawStats& source) const;
    float CalcLeveled(Selector selector, int level) const;
    /// The stats at a level, from the first level's and what each upgrade adds.
    RawStats GetStatsAt(const RawStats& firstLvlValues, int level, const std::vector<CarStat>& progression,
                        int sinceLevel) const;

private:
    int minLevel = 1;
    int maxLevel = 10;
    std::vector<UpgradeCost> levelCostProgression{{50, 100},  {80, 200},  {120, 300},  {200, 400},  {320, 500},
                                                  {500, 600}, {800, 700}, {1200, 800}, {2000, 900}, {3200, 1000}};
    RawStats baseStats{120, 0, 600, 10, 1};
    RawStats perLvlStats{10, 0.5f, 50, 1, 0.5f};
    CarStatsCalculator statsCalculator;
};

}  // namespace Vrumble
