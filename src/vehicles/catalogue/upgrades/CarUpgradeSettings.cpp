/*
 * Prices a car's upgrades and converts its raw stats into points. `Current` builds the shared
 * settings once and lays the data folder's JSON over them. A level is clamped to an index into the
 * cost list, which gives the price, and `IsUpgradeable` joins that with the car's garage record.
 * Points are a stat's distance from `baseStats`, counted in steps of `perLvlStats`.
 */
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "core/logs/Log.h"
#include "core/storage/SaveLoader.h"
#include "economy/wallet/Money.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/types/Json.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"

namespace Vrumble {

DEFINE_TYPE(CarUpgradeSettings::CarStatsCalculator, FIELDS(integrityWeight, armorWeight, torqueWeight, boostWeight))

DEFINE_TYPE(CarUpgradeSettings, BASES(ScriptableSettings<>) FIELDS(minLevel, maxLevel, levelCostProgression, baseStats,
                                                                   perLvlStats, statsCalculator))
DEFINE_TYPE(CarUpgradeSettings::UpgradeCost, FIELDS(bucks, blueprints))

namespace {

/// The points without their fraction. A file may hold a 0 to divide by, which is worth no points.
int ToWhole(float points) {
    // The limit keeps the value within a 32-bit int, since converting a larger float is undefined.
    // The conversion cuts towards zero: 2.9 gives 2 and -2.9 gives -2.
    constexpr float Most = 1e9f;
    return std::isfinite(points) ? int(std::clamp(points, -Most, Most)) : 0;
}

}  // namespace

bool CarUpgradeSettings::UpgradeCost::IsEnoughBucks() const {
    return IsEnoughBucks(Money::CurrentBucks());
}

bool CarUpgradeSettings::UpgradeCost::IsEnoughBlueprints(const IVehicleInfo& info) const {
    const Garage::CarInfo* record = Garage::GetCarInfo(info.ModelName());
    return IsEnoughBlueprints(record ? record->blueprints : 0);
}

void CarUpgradeSettings::UpgradeCost::Pay(const PurchaseResultHandler& onResult) {
    // Checked before the purchase, so that no bucks are spent without anyone to hear the result.
    if (!onResult) throw ArgumentError("invalid on result action, value cannot be null");
    onResult(Money::HandlePurchase(WealthType::Money::Bucks, bucks));
}

void CarUpgradeSettings::UpgradePrice::Pay(const PurchaseResultHandler& onResult) {
    if (!onResult) throw ArgumentError("invalid on result action, value cannot be null");
    // Blueprints are compared but not deducted. When they are missing, the handler hears of it
    // without the wallet being asked.
    if (IsEnoughBlueprints())
        cost.Pay(onResult);
    else
        onResult(PurchaseResult::Declined());
}

CarUpgradeSettings& CarUpgradeSettings::Current() {
    static constinit CarUpgradeSettings* current = nullptr;
    if (!current) {
        // The pointer has to be set before the file is read, because the lambda writes through it.
        current = &LoadOrCreate<CarUpgradeSettings>();
        SaveLoader::TryParseText("CarUpgradeSettings.json",
                                 [](const std::string& json) { current->OverwriteFromJson(json); });
    }
    return *current;
}

std::string CarUpgradeSettings::ToJson() const {
    return PlainJson::Write(*this);
}

void CarUpgradeSettings::OverwriteFromJson(std::string_view json) {
    // ReadInto changes this object in place and may fail halfway, so the old state is kept as JSON
    // and read back before the error goes on.
    const std::string before = ToJson();
    try {
        PlainJson::ReadInto(json, *this);
        // An empty list would leave LevelToIndex with an upper bound of -1, and
        // GetMaxTotalBlueprints without a last element.
        if (levelCostProgression.empty()) throw DataError("there has to be at least one upgrade");
    } catch (...) {
        PlainJson::ReadInto(before, *this);
        throw;
    }
}

int CarUpgradeSettings::LevelToIndex(int level) const {
    // With ten steps, level 1 gives index 0 and level 10 gives 9; level 0 also ends at 0 and level
    // 12 at 9.
    return std::clamp(level - 1, 0, int(levelCostProgression.size()) - 1);
}

bool CarUpgradeSettings::IsUpgradeable(const PlayableArcadeCarAsset& car, UpgradePrice& price) const {
    price = {};
    if (!car.Metadata().HasProgression()) return false;
    Garage::CarInfo* info = nullptr;
    const int level = Garage::GetCurrentLevel(car.ModelName(), info);
    // The price holds a pointer to the garage's record, not a copy, so the record has to outlive
    // it. A later `Pay` checks the blueprints that the record has then.
    price = UpgradePrice(GetUpgradeCost(level), info);
    return level < maxLevel;
}

IntSpan CarUpgradeSettings::GetPrevNextBlueprints(int level) const {
    const int index = LevelToIndex(level);
    // With the built-in costs, level 1 spans 0 to 100 and level 3 spans 200 to 300.
    return IntSpan::Create(index ? levelCostProgression[index - 1].blueprints : 0,
                           levelCostProgression[index].blueprints);
}

int CarUpgradeSettings::GetTotalBucksToFullUpgrade() const {
    return std::accumulate(levelCostProgression.begin(), levelCostProgression.end(), 0,
                           [](int sum, const UpgradeCost& cost) { return sum + cost.bucks; });
}

StatPoints CarUpgradeSettings::RawStatsToPoints(const RawStats& from) const {
    const auto weighted = [&](Selector a, float weightOfA, Selector b, float weightOfB) {
        const float sum = weightOfA * float(GetPoints(a, from)) + weightOfB * float(GetPoints(b, from));
        // Both stats were already cut to whole points, and their mean is cut again: with equal
        // weights, 3 and 4 make 3.5 and so 3.
        return ToWhole(sum / (weightOfA + weightOfB));
    };
    return {
        weighted(&RawStats::boost, statsCalculator.boostWeight, &RawStats::torque, statsCalculator.torqueWeight),
        weighted(&RawStats::armor, statsCalculator.armorWeight, &RawStats::integrity, statsCalculator.integrityWeight),
        GetPoints(&RawStats::turn, from)};
}

int CarUpgradeSettings::GetPoints(Selector selector, const RawStats& source) const {
    // With the built-in values, a torque of 720 is (720 - 600) / 50 = 2.4, so 2 points. A stat a
    // full step or more below its base gives negative points.
    return ToWhole((source.*selector - baseStats.*selector) / perLvlStats.*selector);
}

float CarUpgradeSettings::CalcLeveled(Selector selector, int level) const {
    // Counts from level 0, which gives the base itself: torque at level 2 is 600 + 50 * 2 = 700.
    return baseStats.*selector + perLvlStats.*selector * float(level);
}

RawStats CarUpgradeSettings::GetStatsAt(const RawStats& firstLvlValues, int level,
                                        const std::vector<CarStat>& progression, int sinceLevel) const {
    const RawStats delta = RawStats::FromProgression(perLvlStats, progression, level, sinceLevel);
    Log::Console(Format("{0}\nis for {1} from {2}", delta.ToString(), level, sinceLevel));
    return firstLvlValues + delta;
}

}  // namespace Vrumble
