/*
 * Declares a countable reward that also has a target: the wealth type says that it is blueprints,
 * the target says for which car.
 */
#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "economy/rewards/IBaseReward.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Blueprints for one car.
class CarBindedBlueprints final : public ICountableReward, public ITargetedReward {
    DECLARE_RECORD(CarBindedBlueprints)

public:
    // No car and an amount of 0. CarDistributor returns this when it has no share to give.
    CarBindedBlueprints() = default;
    CarBindedBlueprints(std::string modelName, std::int64_t amount) : modelName(std::move(modelName)), amount(amount) {}

    const std::string& ModelName() const { return modelName; }
    std::string Target() const override { return modelName; }
    std::int64_t Amount() const override { return amount; }
    void SetAmount(std::int64_t value) override { amount = value; }

    static WealthType& GetWealthType() { return WealthType::Stuff::Blueprints; }
    // The same object for every car, so comparing types doesn't tell two cars' blueprints apart;
    // Target does.
    WealthType* Type() const override { return &GetWealthType(); }

    /// The amount; with the car's name where no icon tells it.
    std::string Info() const override;
    Sprite* GetIcon() const override;
    void Gain() override;

private:
    std::string modelName;
    std::int64_t amount = 0;
};

}  // namespace Vrumble
