/*
 * Decides what a player gets in place of a reward that is of no use to them. OnLoad builds a list
 * of rules, each a condition on the reward's type and a conversion, and ShouldReplace applies the
 * first that fits. Owned cars and skins become blueprints, blueprints without a use become bucks,
 * and fuel becomes bucks in endless mode. The rates come from the asset's fields, and the rules
 * must be built before ShouldReplace can find any.
 */
#include "economy/pipeline/RewardSettings.h"

#include <algorithm>

#include "app/abtests/AbWrappers.h"
#include "economy/garage/CarBindedBlueprints.h"
#include "economy/garage/Garage.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Fuel.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(RewardSettings, BASES(ScriptableSettings<RewardSettings>)
                                FIELDS(carAmend, skinAmend, blueprintAmend, fuelAmend, allowedBlueprintsGap))

namespace {

bool IsBlueprintsForbidden() {
    return !AbWrappers::casual_mode::AllowProgression();
}

bool IsReplaceable(const RewardType& type) {
    // Money is neither of these, so it passes through unchanged and the bucks made here aren't
    // converted again.
    return dynamic_cast<const WealthType::Stuff*>(&type) || dynamic_cast<const UniqueRewardType*>(&type);
}

template <class Type>
bool IsGained(const RewardType& type) {
    const auto* unique = dynamic_cast<const Type*>(&type);
    return unique && unique->AlreadyGained();
}

std::int64_t AmountOf(const IBaseReward& reward) {
    const auto* countable = dynamic_cast<const ICountableReward*>(&reward);
    // A reward without an amount counts as one piece.
    return countable ? countable->Amount() : 1;
}

std::shared_ptr<IBaseReward> CreateBucksReward(std::int64_t amount) {
    return WealthReward::FromType(&WealthType::Money::Bucks, amount);
}

}  // namespace

void RewardSettings::OnLoad() {
    ScriptableSettings::OnLoad();
    const auto is = [](const RewardType& kind) { return [&kind](const RewardType& type) { return &type == &kind; }; };
    const auto by = [this](RewardPointer (RewardSettings::*convert)(const RewardPointer&) const) {
        return [this, convert](const RewardPointer& reward) { return (this->*convert)(reward); };
    };
    // Assigning the whole list keeps a repeated load from doubling the rules. They capture this
    // object, so it must stay where it is while they are in use.
    replacers = {
        {IsGained<RewardType::Car>, by(&RewardSettings::ReplaceCarToBlueprints)},
        {IsGained<RewardType::Skin>, by(&RewardSettings::ReplaceSkinToBlueprints)},
        {is(WealthType::Stuff::Blueprints), by(&RewardSettings::ValidateBlueprintsReward)},
        {is(WealthType::Stuff::Fuel), by(&RewardSettings::ValidateFuelReward)},
    };
}

bool RewardSettings::ShouldReplace(const RewardPointer& reward, RewardPointer& replace) const {
    replace = nullptr;
    const RewardType* type = reward ? reward->Type() : nullptr;
    if (!type || !IsReplaceable(*type)) return false;
    const auto replacer = std::ranges::find_if(replacers, [&](const auto& rule) { return rule.condition(*type); });
    if (replacer != replacers.end()) replace = replacer->GetConverted(reward);
    // True doesn't always mean a change: the two Validate methods return the reward itself when it
    // may stay.
    return replace != nullptr;
}

RewardSettings::RewardPointer RewardSettings::ReplaceCarToBlueprints(const RewardPointer& car) const {
    // The cast to a reference throws for any other type; the rule's condition has already made
    // sure of a car.
    return GetBlueprintsAmend(dynamic_cast<const RewardType::Car&>(*car->Type()).ModelName(), carAmend);
}

RewardSettings::RewardPointer RewardSettings::ReplaceSkinToBlueprints(const RewardPointer& skin) const {
    return GetBlueprintsAmend(dynamic_cast<const RewardType::Skin&>(*skin->Type()).ModelName(), skinAmend);
}

RewardSettings::RewardPointer RewardSettings::ValidateBlueprintsReward(const RewardPointer& blueprints) const {
    const std::int64_t amount = AmountOf(*blueprints);
    const auto* targeted = dynamic_cast<const ITargetedReward*>(blueprints.get());
    // Blueprints for a certain car are judged by the room that car has for this amount, loose ones
    // by whether their kind is available at all.
    const bool isUseless = IsBlueprintsForbidden() || (targeted ? IsCarMaximum(targeted->Target(), amount)
                                                                : !RewardType::IsAvailable(blueprints->Type()));
    return isUseless ? ReplaceBlueprintsToBucks(amount) : blueprints;
}

RewardSettings::RewardPointer RewardSettings::ValidateFuelReward(const RewardPointer& fuel) const {
    return Fuel::IsEndlessMode() ? CreateBucksReward(AmountOf(*fuel) * fuelAmend) : fuel;
}

RewardSettings::RewardPointer RewardSettings::GetBlueprintsAmend(const std::string& modelName,
                                                                 std::int64_t amend) const {
    if (IsBlueprintsForbidden()) return ReplaceBlueprintsToBucks(amend);
    std::string receiver = modelName;
    if (IsCarMaximum(modelName, amend)) {
        // Looks first for a car with room for the amount under the lowered limit, then for one
        // below the full maximum. If neither is found, this relies on an empty model name, which
        // leads to bucks below.
        auto other = Garage::FindBlueprintableCar(GetAllowedMaxBlprts(amend));
        if (!other) other = Garage::FindBlueprintableCar(CarUpgradeSettings::Current().GetMaxTotalBlueprints());
        receiver = other.ModelName();
    }
    if (receiver.empty()) return ReplaceBlueprintsToBucks(amend);
    return std::make_shared<CarBindedBlueprints>(receiver, amend);
}

RewardSettings::RewardPointer RewardSettings::ReplaceBlueprintsToBucks(std::int64_t blueprints) const {
    return CreateBucksReward(blueprints * blueprintAmend);
}

bool RewardSettings::IsCarMaximum(const std::string& modelName, std::int64_t blueprints) const {
    const Garage::CarInfo* car = Garage::GetCarInfo(modelName);
    // A model the garage doesn't know isn't at its maximum, so its blueprints are kept.
    return car && !car->IsBlueprintable(GetAllowedMaxBlprts(blueprints));
}

int RewardSettings::GetAllowedMaxBlprts(std::int64_t blueprints) const {
    // The larger the amount, the lower the limit: with a maximum of 100 and a gap of 0.5, 20
    // blueprints give 90, and 400 give 0. Clamping before the cast keeps huge amounts within the
    // range of int.
    const int maximum = CarUpgradeSettings::Current().GetMaxTotalBlueprints();
    // Beyond the maximum it makes no difference any more.
    return maximum - int(std::clamp(allowedBlueprintsGap * float(blueprints), 0.f, float(maximum)));
}

}  // namespace Vrumble
