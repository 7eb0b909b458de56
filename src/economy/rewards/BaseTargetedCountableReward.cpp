/*
 * Sends blueprints to the garage under the car's name; an amount of another kind takes the base
 * class's path and ignores the target.
 */
#include "economy/rewards/BaseTargetedCountableReward.h"

#include "economy/garage/Garage.h"

namespace Vrumble {

Sprite* BaseTargetedCountableReward::GetIcon() const {
    return IsForCar() ? WealthType::Stuff::Blueprints.GetIcon(target) : BaseCountableReward::GetIcon();
}

void BaseTargetedCountableReward::Gain() {
    if (IsForCar())
        Garage::AddBlueprints(target, Amount());
    else
        BaseCountableReward::Gain();
}

}  // namespace Vrumble
