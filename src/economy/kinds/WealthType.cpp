/*
 * Declares the countable kinds and ties each to what a gain does: money, boxes and bonuses go to
 * the money wallet, fuel to the total wealth, blueprints to the garage. The static references
 * create the kinds at program start. All joins the four groups, AllNamedMap indexes them by full
 * name, and FromName turns a stored name back into its kind.
 */
#include "economy/kinds/WealthType.h"

#include "core/collections/CollectionsExtensions.h"
#include "core/settings/ResourceLoader.h"
#include "economy/garage/Garage.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "engine/math/Random.h"
#include "engine/ui/Sprite.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/VehicleDataExtensions.h"

namespace Vrumble {

Sprite* WealthType::GetIcon() const {
    // The sprite is found by the full name, as in "WealthType/Money.Gold", so a renamed kind needs
    // its sprite renamed as well.
    return ResourceLoader::Load<Sprite>(ResourceLoader::SpritesFolderName + ("WealthType/" + FullName()));
}

const std::vector<WealthType::Money*>& WealthType::AllMoney() {
    return GetAll<Money>();
}
const std::vector<WealthType::Stuff*>& WealthType::AllStuff() {
    return GetAll<Stuff>();
}
const std::vector<WealthType::Box*>& WealthType::AllBoxes() {
    return GetAll<Box>();
}
const std::vector<WealthType::Bonus*>& WealthType::AllBonus() {
    return GetAll<Bonus>();
}

const std::vector<WealthType*>& WealthType::All() {
    // The groups are copied at the first call. A kind declared after that would be missing here
    // and in AllNamedMap, so nothing may ask before all declarations have run.
    static FirstUse<const std::vector<WealthType*>> all([] {
        std::vector<WealthType*> types;
        const auto add = [&](const auto& group) { types.insert(types.end(), group.begin(), group.end()); };
        add(AllMoney());
        add(AllStuff());
        add(AllBoxes());
        add(AllBonus());
        return types;
    }());
    return all;
}

const OrderedMap<std::string, WealthType*>& WealthType::AllNamedMap() {
    static FirstUse<const OrderedMap<std::string, WealthType*>> map([] {
        OrderedMap<std::string, WealthType*> types;
        // Of two kinds with one full name the later would win here, whereas RewardType::AllMap
        // throws.
        for (WealthType* type : All()) types[type->FullName()] = type;
        return types;
    }());
    return map;
}

WealthType* WealthType::FromName(std::string_view name) {
    return GetValueOrDefault(AllNamedMap(), std::string(name));
}

WealthType::Money& WealthType::Money::Bucks = Declare<Money>(0, "Bucks");
WealthType::Money& WealthType::Money::Gold = Declare<Money>(1, "Gold");
WealthType::Money& WealthType::Money::Bolts = Declare<Money>(2, "Bolts");

// The action holds this object's address, so the kind must stay where it was made. Vrumble:: is
// needed because plain Money means this class here.
WealthType::Money::Money(std::int32_t id, std::string name)
    : WealthType(id, std::move(name), "Money.", 10,
                 [this](std::int64_t amount) { Vrumble::Money::Put(*this, amount); }) {}

std::int64_t WealthType::Money::GetCurrent() const {
    return Vrumble::Money::Get(*this);
}

// No car is named in such a gain, so the amount is spread over DefaultCarCount cars.
WealthType::Stuff& WealthType::Stuff::Blueprints =
    Declare<Stuff>(0, "Blueprints", [](WealthType&, std::int64_t amount) { GainBlueprints(DefaultCarCount, amount); });
WealthType::Stuff& WealthType::Stuff::Fuel = Declare<Stuff>(
    1, "Fuel", [](WealthType&, std::int64_t amount) { Vrumble::Wealth::Total().GetFuel().Add(float(amount)); });

WealthType::Stuff::Stuff(std::int32_t id, std::string name, CustomGainAction gainAction)
    : Custom(id, std::move(name), "Stuff.", 20, std::move(gainAction)) {}

Sprite* WealthType::Stuff::GetIcon(const std::string& modelName) const {
    const PlayableArcadeCarAsset* car = VehicleCatalogue::GetCarAsset(modelName);
    // Null both for an unknown car and for one without its own picture; either way the general
    // icon stands in.
    Sprite* own = car ? VehicleDataExtensions::GetBlueprintsIcon(*car) : nullptr;
    return own ? own : GetIcon();
}

void WealthType::Stuff::GainBlueprints(int carCount, std::int64_t value) {
    // With no opened car able to take them, distributing would simply lose the blueprints, so they
    // go through the reward pipeline instead.
    if (RewardType::IsAvailable(&Blueprints)) {
        Garage::DistributeBlueprintsToCars(carCount, value);
    } else {
        Reward::ProcessAndGain(WealthReward::FromType(&Blueprints, value));  // which pays for them
    }
}

// The text, not the C++ name, becomes part of the full name: SmallAds is known as "Small_Ads". The
// last two numbers are minCars and maxCars.
WealthType::Box& WealthType::Box::Small = Declare<Box>(0, "Small", 1, 4);
WealthType::Box& WealthType::Box::Medium = Declare<Box>(1, "Medium", 2, 4);
WealthType::Box& WealthType::Box::Great = Declare<Box>(2, "Great", 2, 3);
WealthType::Box& WealthType::Box::SmallAds = Declare<Box>(3, "Small_Ads", 2, 3);
WealthType::Box& WealthType::Box::BigAds = Declare<Box>(4, "Big_Ads", 2, 3);

WealthType::Box::Box(std::int32_t id, std::string name, int minCars, int maxCars)
    : WealthType(id, std::move(name), "Box.", 30,
                 [this](std::int64_t amount) {
                     // Registers the boxes one by one, so an amount of 3 makes three calls, and
                     // zero or less makes none.
                     for (std::int64_t i = 0; i < amount; ++i) Vrumble::Money::RegisterBox(*this);
                 }),
      minCars(minCars),
      maxCars(maxCars) {}

int WealthType::Box::RollCarsCount() const {
    // Small, with 1 and 4, asks for 1 and 5; the added one keeps maxCars itself within the range.
    return Random::Shared().Integer(minCars, maxCars + 1);
}

WealthType::Bonus& WealthType::Bonus::VrumbleBooster_x2 = Declare<Bonus>(0, "VrumbleBooster_x2");

// The kind comes in as a parameter, so the action captures nothing. The wallet keeps a bonus under
// its full name, which makes that name part of the stored data.
WealthType::Bonus::Bonus(std::int32_t id, std::string name)
    : Custom(id, std::move(name), "Bonus", 40,
             [](WealthType& type, std::int64_t amount) { Vrumble::Money::Put(type.FullName(), amount); }) {}

}  // namespace Vrumble
