/*
 * Answers what menus ask about a car model: its name, pictures, stats, upgrades and place in a
 * sorted list. ModelName() is the key to both the garage's records and the picture paths, so a
 * different name leads to different ones. Stats are read from a Car_2axle_OldEngine on the same
 * object, and without one they come back empty. ActualizeUpgrade prepares the progression and then
 * applies the stats of the garage's level to that car.
 */
#include "carlogic/cars/CarMetaInfo.h"

#include <cstdint>
#include <utility>

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/cars/CarSkinManager.h"
#include "carlogic/cars/Car_2axle_OldEngine.h"
#include "carlogic/configs/CarRawStats.h"
#include "core/logs/Log.h"
#include "core/settings/ResourceLoader.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "vehicles/catalogue/rarity/Rarity.h"
#include "vehicles/catalogue/rarity/RaritySettings.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(CarMetaInfo, BASES(Component) FIELDS(modelName, condition, progression, description, shadowPosition,
                                                 shadowScale, icon, miniature, blueprintIcon) CALLS(ActualizeUpgrade))

std::string CarMetaInfo::ModelName() const {
    return IsBlank(modelName) ? CarBehaviour::FormatName(Name()) : modelName;
}

CarBehaviour* CarMetaInfo::Car() const {
    return Get<CarBehaviour>();
}

Rarity* CarMetaInfo::GetRarity() const {
    return RaritySettings::Current().GetDefault();
}

CarSkinManager& CarMetaInfo::SkinManager() const {
    auto* manager = Get<CarSkinManager>();
    return manager ? *manager : *Owner().Add<CarSkinManager>();
}

void CarMetaInfo::SetCondition(ScoreSystem::ScoreCondition value) {
    condition = std::move(value);
    Log::Console("current condition is " + condition.ToString(), true);
}

Sprite* CarMetaInfo::Icon() const {
    // Loaded at the first request and kept. A failed load leaves the handle empty, so the next
    // call tries again; the other two pictures work alike.
    if (!icon) icon = LoadIcon(ModelName());
    return icon;
}

Sprite* CarMetaInfo::Miniature() const {
    if (!miniature) miniature = LoadMiniature(ModelName());
    return miniature;
}

Sprite* CarMetaInfo::BlueprintIcon() const {
    if (!blueprintIcon) blueprintIcon = LoadBlueprintsIcon(ModelName());
    return blueprintIcon;
}

Sprite* CarMetaInfo::LoadIcon(const std::string& modelName) {
    return ResourceLoader::LoadSprite("CarIcons/" + modelName);
}

Sprite* CarMetaInfo::LoadMiniature(const std::string& modelName) {
    // LoadIcon puts its own folder in front: "Stag" becomes "CarIcons/Miniatures/Stag", and a
    // blueprint "CarIcons/Blueprints/Stag".
    return LoadIcon("Miniatures/" + modelName);
}

Sprite* CarMetaInfo::LoadBlueprintsIcon(const std::string& modelName) {
    return LoadIcon("Blueprints/" + modelName);
}

void CarMetaInfo::ActualizeUpgrade() {
    auto* car = Get<Car_2axle_OldEngine>();
    if (!car) return;
    // Has to precede ApplyToCar: the progression is built from the stats that the car has now, and
    // reading them afterwards would feed it already upgraded ones.
    if (!progression.IsValid()) progression.Actualize(ModelName(), CarRawStats::FromCar(*car));
    CarRawStats::ApplyToCar(progression.GetStatsAtLevel(Garage::GetCurrentLevel(ModelName())), *car);
}

RawStats CarMetaInfo::GetRawStats() const {
    const auto* car = Get<Car_2axle_OldEngine>();
    return car && !Owner().IsTemplate() ? CarRawStats::FromCar(*car) : RawStats();
}

StatPoints CarMetaInfo::GetCurrentStatsPoints() const {
    const auto* car = Get<Car_2axle_OldEngine>();
    if (!car || Owner().IsTemplate()) return {};
    return progression.ApplyOffset(CarRawStats::GetStatPointsFromCar(*car));
}

bool CarMetaInfo::IsUpgradeAvailable() const {
    const Garage::CarInfo* info = Garage::GetCarInfo(ModelName());
    return info && CheckUpgradeAvailability(*info);
}

bool CarMetaInfo::CheckUpgradeAvailability(const Garage::CarInfo& info) {
    const CarUpgradeSettings& settings = CarUpgradeSettings::Current();
    // The level is tested first, so that a cost is asked for only below the last level. At level 3
    // of 3 the answer is false whatever the player owns.
    return info.level < settings.MaxLevel() && settings.GetUpgradeCost(info.level).IsEnoughStuff(info);
}

bool CarMetaInfo::CheckUpgradeAvailability_Tutorial() const {
    if (IsUpgradeAvailable()) return true;
    const CarUpgradeSettings& settings = CarUpgradeSettings::Current();
    Garage::CarInfo* info = nullptr;
    const int level = Garage::GetCurrentLevel(ModelName(), info);
    if (level >= settings.MaxLevel()) return false;

    Console::Log("Not enough stuff to upgrade, check materials");
    const auto& cost = settings.GetUpgradeCost(level);
    // Only the shortfall is given: with a cost of 50 and 30 owned, 20 are added; with 60 owned the
    // difference is -10 and nothing happens. Bucks follow the same rule.
    if (const std::int64_t missing = cost.blueprints - info->blueprints; missing > 0) {
        Console::Log(Format("Not enough blueprints to upgrade, missing value: {0}", missing));
        Garage::AddBlueprints(ModelName(), missing);
    }
    if (const std::int64_t missing = cost.bucks - Money::Get(WealthType::Money::Bucks); missing > 0) {
        Console::Log(Format("Not enough bucks to upgrade, missing value: {0}", missing));
        Money::Put(WealthType::Money::Bucks, missing);
    }
    // Asks again instead of assuming that the gifts were enough, since the cost's own check has
    // the last word.
    if (IsUpgradeAvailable()) return true;
    Console::Error("UNXPECTED ERROR");
    return false;
}

bool CarMetaInfo::CompareByOpening(const IVehicleInfo& first, const IVehicleInfo& second) {
    const bool isOpened = Garage::IsCarOpened(first);
    // When just one of the two is opened, the answer is whether it is the first. Otherwise names
    // decide, and equal names give false both ways, as a sort's strict order demands.
    if (isOpened != Garage::IsCarOpened(second)) return isOpened;
    return CompareNames(first.ModelName(), second.ModelName()) < 0;
}

bool CarMetaInfo::ConditionComparer::operator()(const CarMetaInfo& first, const CarMetaInfo& second) const {
    using ScoreSystem::ScoreCondition;
    // Any difference between the conditions settles the order; names are compared only on a tie.
    if (const int order = ScoreCondition::DefaultComparer.Compare(first.condition, second.condition)) return order < 0;
    return CompareNames(first.ModelName(), second.ModelName()) < 0;
}

}  // namespace Vrumble
