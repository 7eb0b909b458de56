/*
 * Gathers the names of cars among the mission rewards when the settings load, and lists the
 * catalogue's cars that the player hasn't gained yet. The mission rewards come from a function set
 * from outside; if it isn't set by the time of loading, no car counts as a mission car.
 */
#include "economy/garage/CarSourceSettings.h"

#include "core/collections/CollectionsExtensions.h"
#include "core/logs/Log.h"
#include "economy/kinds/RewardTypeExtensions.h"
#include "economy/rewards/IRewardPack.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "vehicles/catalogue/VehicleCatalogue.h"

namespace Vrumble {

DEFINE_TYPE(CarSourceSettings, BASES(ScriptableSettings<CarSourceSettings>))

std::function<RewardList()>& CarSourceSettings::MissionRewards() {
    static FirstUse<std::function<RewardList()>> rewards;
    return rewards;
}

bool CarSourceSettings::IsRewardInMission(const IVehicleInfo& info) {
    return Contains(Current().missionCars, info.ModelName());
}

std::vector<std::shared_ptr<IUniqueReward>> CarSourceSettings::BoxCars_Unclaimed() const {
    std::vector<std::shared_ptr<IUniqueReward>> cars;
    for (const auto& [modelName, asset] : VehicleCatalogue::PlayableVehicles()) {
        // The first car of all can't be won.
        UniqueRewardType* car = RewardType::FromName_Unique("Car." + modelName);
        // A name without a unique reward type gives null and is passed over.
        if (car && !car->AlreadyGained()) cars.push_back(RewardTypeExtensions::ToReward(car));
    }
    return cars;
}

void CarSourceSettings::OnLoad() {
    // Loading again starts afresh, so names from the last time don't stay.
    missionCars.clear();
    const auto add = [&](const IReward* reward) {
        // A cast of null gives null, so empty entries and rewards other than cars drop out here
        // without a check of their own.
        const auto* unique = dynamic_cast<const IUniqueReward*>(reward);
        const auto* car = unique ? dynamic_cast<const RewardType::Car*>(unique->Type()) : nullptr;
        if (car && !Contains(missionCars, car->ModelName())) missionCars.push_back(car->ModelName());
    };
    for (const auto& reward : MissionRewards() ? MissionRewards()() : RewardList()) {
        add(reward.get());
        // Packs are opened one level deep: a pack inside a pack is tested itself, but its content
        // isn't searched.
        if (auto* pack = dynamic_cast<IComplexReward*>(reward.get()))
            for (const auto& content : pack->Content()) add(content.get());
    }
    Log::Console("loaded car source settings. mission cars:\n" + Join(missionCars, ", "));
}

}  // namespace Vrumble
