/*
 * Builds the sets of reward kinds from the car catalogue and passes what is gained on to the
 * garage. A Car or Skin is constructed with its action, which Gain of the base class calls after
 * writing the log. The cached sets build on each other: AllUniques keeps one result of
 * GetAllUniques, AllUniquesMap indexes those very objects, and AllMap adds the countable kinds to
 * them. Where addresses matter, take kinds from these sets, since GetAllUniques, GetAllCarsMap and
 * GetAllVariants allocate new objects at each call.
 */
#include "economy/kinds/RewardType.h"

#include "app/abtests/ABSeparator.h"
#include "core/collections/CollectionsExtensions.h"
#include "core/localization/Localizer.h"
#include "core/names/Literals.h"
#include "core/values/StringExtensions.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/pipeline/Reward.h"
#include "economy/wallet/Fuel.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/assets/VehicleDataExtensions.h"

namespace Vrumble {

namespace {

/// Two kinds of one name would be a fault in the data.
template <class Type, class List>
OrderedMap<std::string, Type*> ByFullName(const List& types) {
    // try_emplace leaves an existing entry alone and reports false, so the second type of a name
    // ends in the exception instead of replacing the first.
    OrderedMap<std::string, Type*> map;
    for (Type* type : types)
        if (!map.try_emplace(type->FullName(), type).second)
            throw ArgumentError("two kinds of reward are called " + type->FullName());
    return map;
}

template <class Map>
std::vector<std::string> Keys(const Map& map) {
    return Convert(map, [](const auto& entry) { return entry.first; });
}

}  // namespace

void CountableRewardType::Gain(std::int64_t amount) {
    Reward::LogMessage(Format("Gained reward {0} with amount = {1}", FullName(), amount));
    // Calling an empty std::function would throw, hence the test. The amount goes on as given, so
    // zero or less is for the action to handle.
    if (onGain) onGain(amount);
}

void UniqueRewardType::Gain() {
    Reward::LogMessage("Gained reward " + FullName());
    // The action gets the bare name, "Mamba" for "Car.Mamba", because the garage looks cars up by
    // model name.
    if (onGain) onGain(Name());
}

// Each of these is made aside and kept in one step, because making it asks the car catalogue.

const std::vector<UniqueRewardType*>& RewardType::AllUniques() {
    // The pointer is null from the start and is set only after the list is complete. The list is
    // never deleted, so references to it stay good until the program ends.
    static constinit const std::vector<UniqueRewardType*>* all = nullptr;
    if (!all) all = new std::vector<UniqueRewardType*>(GetAllUniques());
    return *all;
}

std::vector<UniqueRewardType*> RewardType::GetAllUniques() {
    std::vector<UniqueRewardType*> types{&Empty::Instance()};
    for (const auto& [modelName, car] : Car::GetAllCarsMap()) types.push_back(car);
    for (Skin* skin : Skin::GetAllVariants()) types.push_back(skin);
    return types;
}

const OrderedMap<std::string, UniqueRewardType*>& RewardType::AllUniquesMap() {
    static constinit const OrderedMap<std::string, UniqueRewardType*>* map = nullptr;
    // When ByFullName throws, the pointer is still null and the next call builds the map again.
    if (!map) map = new OrderedMap(ByFullName<UniqueRewardType>(AllUniques()));
    return *map;
}

const OrderedMap<std::string, RewardType*>& RewardType::AllMap() {
    static constinit const OrderedMap<std::string, RewardType*>* map = nullptr;
    if (!map) {
        // Each pair of iterators has to come from one vector. That holds because AllUniques and
        // WealthType::All return the same cached vector at every call, which GetAllUniques would
        // not.
        std::vector<RewardType*> types(AllUniques().begin(), AllUniques().end());
        types.insert(types.end(), WealthType::All().begin(), WealthType::All().end());
        map = new OrderedMap(ByFullName<RewardType>(types));
    }
    return *map;
}

const OrderedMap<std::string, RewardType::Car*>& RewardType::RewardableCars() {
    static constinit const OrderedMap<std::string, Car*>* map = nullptr;
    if (!map) map = new OrderedMap(Car::GetAllCarsMap());
    return *map;
}

UniqueRewardType* RewardType::FromName_Unique(std::string_view name) {
    return GetValueOrDefault(AllUniquesMap(), std::string(name));
}

std::vector<std::string> RewardType::GetAbsolutelyAllNames() {
    return Keys(AllMap());
}
// Bare model names, without the "Car." of the full names, and including the car that GetDroppables
// leaves out.
std::vector<std::string> RewardType::GetAllCarNames() {
    return Keys(VehicleCatalogue::PlayableVehicles());
}
std::vector<std::string> RewardType::GetAllSkinNames() {
    return Convert(Skin::GetAllVariants(), [](const Skin* skin) { return skin->FullName(); });
}
std::vector<std::string> RewardType::GetAllUniquesNames() {
    return Keys(AllUniquesMap());
}

// Fuel and blueprints are recognised by address. Null equals neither, so it reaches the last line
// and becomes false there.
bool RewardType::IsAvailable(const RewardType* type) {
    if (type == &WealthType::Stuff::Fuel) return !Fuel::IsEndlessMode();
    if (type == &WealthType::Stuff::Blueprints) return !Garage::GetBlueprintableCars().empty();
    return type;
}

Stream<Unit> RewardType::AvailabilityChanges() {
    // Every subscriber gets its own pair of subscriptions. The observer is captured by value
    // because the events call it long after this function has returned, and disposing of the
    // result must end both.
    return Stream<Unit>([](const Observer<Unit>& observer) {
        const auto tell = [observer] { observer.next({}); };
        const Disposable cars = Garage::Changed().Subscribe(tell);
        const Disposable fuel = ABSeparator::GroupSet().Subscribe(tell);
        return Disposable([cars, fuel] {
            cars.Dispose();
            fuel.Dispose();
        });
    });
}

RewardType::Empty& RewardType::Empty::Instance() {
    static FirstUse<Empty> instance;
    return instance;
}

// The action runs even for a car that is opened already, and OpenCar then raises its notice again.
RewardType::Car::Car(std::int32_t id, const std::string& modelName)
    : UniqueRewardType(id, modelName, "Car", [](const std::string& name) { Garage::OpenCar(name); }) {}

Sprite* RewardType::Car::GetIcon() const {
    const PlayableArcadeCarAsset* car = VehicleCatalogue::GetCarAsset(*this);
    return car ? VehicleDataExtensions::GetIcon(*car, true) : nullptr;
}

Sprite* RewardType::Car::GetMiniature() const {
    const PlayableArcadeCarAsset* car = VehicleCatalogue::GetCarAsset(*this);
    return car ? car->Metadata().Miniature() : nullptr;
}

std::string RewardType::Car::GetDetailDescription() const {
    return Localizer::GetLocalized("RewardType.new_car") + ": " + Name();
}

bool RewardType::Car::IsUnlockedYet(const std::string& modelName) {
    return Garage::IsCarOpened(modelName);
}

std::vector<std::string> RewardType::Car::GetDroppables() {
    std::vector<std::string> names = GetAllCarNames();
    // Erases by value, so the list stays as it is when the name isn't in it.
    std::erase(names, std::string(Literals::CAR::Juggernaut));
    return names;
}

OrderedMap<std::string, RewardType::Car*> RewardType::Car::GetAllCarsMap() {
    OrderedMap<std::string, Car*> cars;
    // The right side of an assignment is evaluated first, so size() doesn't count the new entry
    // yet: the ids run 0, 1, 2 in the order of the droppable names.
    for (const std::string& modelName : GetDroppables()) cars[modelName] = new Car(int(cars.size()), modelName);
    return cars;
}

// The base is initialised before the members, so the full text is put together while both strings
// are still whole; only then are they moved. Parse later splits that same text, such as
// "Mamba.default", into model and skin.
RewardType::Skin::Skin(std::int32_t id, std::string modelName, std::string skinName)
    : UniqueRewardType(id, modelName + "." + skinName, "Skin",
                       [](const std::string& name) { Garage::ObtainSkin(SkinInfo::Parse(name)); }),
      modelName(std::move(modelName)),
      skinName(std::move(skinName)) {}

Sprite* RewardType::Skin::GetIcon() const {
    const PlayableArcadeCarAsset* car = VehicleCatalogue::GetCarAsset(*this);
    return car ? VehicleDataExtensions::GetSkinIcon(*car, skinName) : nullptr;
}

std::string RewardType::Skin::GetInfo() const {
    return Colored(Localizer::GetLocalized("RewardType.skin"), 1, 0.56f, 0.94f) + "\n " + modelName;
}

std::string RewardType::Skin::GetDetailDescription() const {
    return Localizer::GetLocalized("RewardType.skin") + " " + modelName;
}

bool RewardType::Skin::AlreadyGained() const {
    return Garage::GetSkinInfo(modelName).IsOwned(skinName);
}

std::vector<RewardType::Skin*> RewardType::Skin::GetAllVariants() {
    std::vector<Skin*> skins;
    // Goes over all playable cars, not just the droppable ones, so skins of the car that can't be
    // won are rewards too. Ids run on across cars: after a first car with three skins, the next
    // car's first skin has id 3.
    for (const auto& [modelName, car] : VehicleCatalogue::PlayableVehicles())
        for (const SkinData& skin : car->Skins().All())
            skins.push_back(new Skin(int(skins.size()), modelName, skin.Name()));
    return skins;
}

OrderedMap<std::string, RewardType::Skin*> RewardType::Skin::GetAllSkinMap() {
    OrderedMap<std::string, Skin*> map;
    // The key is model and skin without the group's prefix, unlike the keys of AllUniquesMap.
    for (Skin* skin : GetAllVariants()) map[skin->Name()] = skin;
    return map;
}

// No action is given, so Gain only writes to the log. Whoever hands out the prize has to read
// PrizeAmount.
RewardType::Wealth::Wealth(const HierarchedEnumeration& countable, std::int64_t prizeAmount)
    : UniqueRewardType(0, CombineFullName(countable.Name(), std::to_string(prizeAmount)), "Wealth"),
      prizeAmount(prizeAmount) {}

RewardType::Wealth& RewardType::Wealth::VrumbleBooster_x2_5000() {
    // Made at the first call and not at program start, because the Bonus reference is itself set
    // during the start-up of another source file, in no fixed order.
    static FirstUse<Wealth> instance(WealthType::Bonus::VrumbleBooster_x2, 5000);
    return instance;
}

}  // namespace Vrumble
