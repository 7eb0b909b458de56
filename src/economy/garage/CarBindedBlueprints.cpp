/*
 * Ties an amount of blueprints to a car's model name, which selects the icon and the garage entry
 * that the amount is added to.
 */
#include "economy/garage/CarBindedBlueprints.h"

#include "core/names/NameAnnotation.h"
#include "economy/garage/Garage.h"
#include "engine/base/Format.h"

namespace Vrumble {

DEFINE_TYPE(CarBindedBlueprints, NAMED_FIELD(modelName, RewardTypePopup("GetAllCarNames")) FIELDS(amount))

std::string CarBindedBlueprints::Info() const {
    // Without an icon, 5 for Juggernaut reads "Juggernaut: 5blps".
    return GetIcon() ? std::to_string(amount) : Format("{0}: {1}blps", modelName, amount);
}

Sprite* CarBindedBlueprints::GetIcon() const {
    return WealthType::Stuff::Blueprints.GetIcon(modelName);
}

void CarBindedBlueprints::Gain() {
    Garage::AddBlueprints(modelName, amount);
}

}  // namespace Vrumble
