#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "economy/assets/PresentableComplexReward.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

/// A car that the player doesn't have yet, with fixed amounts of other things. As long as an offer lasts, it has the
/// same car.
class RandomCarComplexReward final : public PresentableComplexReward {
    DECLARE_TYPE(RandomCarComplexReward)

public:
    static constexpr const char* FULL_ASSET_NAME = "Random Car + Wealths Reward";

    static std::shared_ptr<RandomCarComplexReward> Create(std::vector<SerializableWealthReward_CustomIcon> rewards);

    /// Null until `RefreshReward` has found one.
    std::shared_ptr<IUniqueReward> MainReward() const override { return car; }
    /// Chooses the car by the offer in the first slot.
    void RefreshReward();
    /// Chooses the car by the end of the offer that has it, so that it lasts as long.
    void RefreshReward(DateTime offerEnd);

    // Null when there is none to choose from.

    static std::shared_ptr<IUniqueReward> GetRandomCarFromSettingsList(std::int32_t seed);
    std::shared_ptr<IUniqueReward> GetRandomCarWithRarity(std::int32_t seed) const;

    static std::int32_t RandomSeedFromTicks(std::int64_t ticks) { return std::int32_t(ticks % 2147483647); }
    /// A seed that stays constant for two hours.
    static std::int32_t RandomSeedFromDate(DateTime date) { return date.Day() + date.Hour() / 2; }

protected:
    void SetMainReward(std::shared_ptr<IUniqueReward> value) override { car = std::move(value); }

private:
    bool selectFromRarity = false;  ///< instead of from all cars
    std::string rarity;
    std::shared_ptr<IUniqueReward> car;
};

}  // namespace Vrumble
