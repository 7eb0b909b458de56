#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

class IVehicleInfo;

/// Where cars come from.
class CarSourceSettings final : public ScriptableSettings<CarSourceSettings> {
    DECLARE_TYPE(CarSourceSettings)

public:
    /// What all missions pay. Whoever keeps the missions sets it before the settings are first used.
    static std::function<RewardList()>& MissionRewards();

    /// The model names of the cars that missions pay.
    const std::vector<std::string>& MissionCars() const { return missionCars; }
    static bool IsRewardInMission(const IVehicleInfo& info);

    /// The cars that the player can still win, in the catalogue's order.
    std::vector<std::shared_ptr<IUniqueReward>> BoxCars_Unclaimed() const;

    void OnLoad() override;

private:
    std::vector<std::string> missionCars;
};

}  // namespace Vrumble
