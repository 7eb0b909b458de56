/*
 * Keeps status, level, crashes, blueprints and skins for each car by model name, as a part of the
 * player's wealth. A typical write goes through Change, which applies it, saves the wealth and
 * tells listeners; opening a car and obtaining a skin then raise an event of their own. Blueprints
 * are spread by weighing the cars that can still take them and adding each share to its car.
 */
#include "economy/garage/Garage.h"

#include <algorithm>

#include "app/analytics/Events.h"
#include "core/collections/CollectionsExtensions.h"
#include "core/settings/ResourceLoader.h"
#include "core/values/NumericExtensions.h"
#include "economy/garage/CarDistributor.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Streams.h"
#include "ui/framework/showables/Showable.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(Garage::SkinInfo, FIELD_AS("LastUsed", lastUsed) FIELD_AS("Owned", owned))

DEFINE_TYPE(Garage, FIELDS(cars) FIELD_AS("LastUsedCar", lastUsedCar))
DEFINE_TYPE(Garage::CarInfo,
            FIELD_AS("CurrentStatus", currentStatus) FIELD_AS("Level", level) FIELD_AS("Crashes", crashes)
                FIELD_AS("Blueprints", blueprints) FIELD_AS("SkinInfo", skinInfo))

// ---- One car

bool Garage::SkinInfo::IsOwned(const std::string& name) const {
    return Contains(owned, name);
}

// A skin that is owned already isn't listed twice, but it still becomes the last used one.
void Garage::SkinInfo::Obtain(const std::string& name) {
    if (!IsOwned(name)) owned.push_back(name);
    lastUsed = name;
}

Garage::CarInfo Garage::CarInfo::Create(Status status) {
    CarInfo info;
    info.currentStatus = status;
    return info;
}

void Garage::CarInfo::IncreaseStatus() {
    // Used is the last step. Returning here also keeps the status event from being logged again.
    if (IsUsed()) return;
    currentStatus = currentStatus == Status::Locked ? Status::Unlocked : Status::Used;
    EVENT::CAR::CUSTOM("UPDATE_STATUS").Value(currentStatus == Status::Used ? "Used" : "Unlocked").Log();
}

void Garage::CarInfo::SetUnlocked() {
    // Without this check a car that is unlocked already would move on to Used.
    if (currentStatus == Status::Locked) IncreaseStatus();
}

bool Garage::CarInfo::SetAsUsedIfOpened() {
    if (!IsOpened()) return false;
    // Does nothing for a car in use, so the result says that the car is open, not that its status
    // changed.
    IncreaseStatus();
    return true;
}

void Garage::CarInfo::AddBlueprints(std::int64_t value) {
    blueprints = AddWithinLimits(blueprints, value);
}

int Garage::CarInfo::CompareByCrashes(const CarInfo* x, const CarInfo* y) {
    // Null sorts after any car, and two nulls are equal.
    if (!x || !y) return !x - !y;
    return (x->crashes > y->crashes) - (x->crashes < y->crashes);
}

// ---- The garage

Garage::Garage() : lastUsedCar("Juggernaut") {
    // A new garage has this one entry, in use from the start, under the name that the initialiser
    // has just selected.
    cars.try_emplace(lastUsedCar, CarInfo::Create(CarInfo::Status::Used));
}

Garage& Garage::Current() {
    // The garage belongs to the total wealth, which is why saving the wealth saves the cars too.
    return Wealth::Total().GetGarage();
}

// Keeps the selection as long as its car is open. Otherwise the first open car is taken, or an
// empty name if there is none.
void Garage::ResetSelectedCar() {
    const auto selected = cars.find(lastUsedCar);
    if (selected != cars.end() && selected->second.IsOpened()) return;
    const auto opened = std::find_if(cars.begin(), cars.end(), [](const auto& car) { return car.second.IsOpened(); });
    lastUsedCar = opened == cars.end() ? "" : opened->first;
}

Garage::CarInfo* Garage::GetCarInfo(const std::string& modelName) {
    auto& cars = Current().cars;
    const auto car = cars.find(modelName);
    // Looking up an unknown car gives null and adds no entry.
    return car == cars.end() ? nullptr : &car->second;
}

bool Garage::IsCarOpened(const std::string& modelName) {
    CarInfo* info = nullptr;
    return IsCarOpened(modelName, info);
}

bool Garage::IsCarOpened(const std::string& modelName, CarInfo*& info) {
    // The entry is handed out even when the answer is false: null for an unknown car, otherwise
    // the car that isn't open.
    info = GetCarInfo(modelName);
    return info && info->IsOpened();
}

int Garage::GetCurrentLevel(const std::string& modelName) {
    const CarInfo* info = GetCarInfo(modelName);
    // A car without an entry counts as level 1.
    return info ? info->level : 1;
}

int Garage::GetCurrentLevel(const std::string& modelName, CarInfo*& info) {
    // Unlike the overload above, this adds an entry for an unknown car, so the caller always gets
    // one to work with. Nothing is saved here.
    info = &Current().cars[modelName];
    return info->level;
}

Garage::SkinInfo Garage::GetSkinInfo(const std::string& modelName) {
    const CarInfo* info = GetCarInfo(modelName);
    return info ? info->skinInfo : SkinInfo();
}

bool Garage::IsLastUsed(const std::string& modelName) {
    return Current().lastUsedCar == modelName;
}

Garage::NamedCarInfo Garage::GetFavoredCar() {
    NamedCarInfo favored;
    // The first car is taken even with no crashes, and a later one must have more to replace it,
    // so a tie goes to the earlier car. Status plays no part.
    for (auto& [modelName, info] : Current().cars)
        if (!favored || info.crashes > favored.info->crashes) favored = {modelName, &info};
    return favored;
}

int Garage::GetCarCount() {
    const auto& cars = Current().cars;
    return int(std::count_if(cars.begin(), cars.end(), [](const auto& car) { return car.second.IsOpened(); }));
}

bool Garage::HasUpgradedCar() {
    const auto& cars = Current().cars;
    return std::any_of(cars.begin(), cars.end(),
                       [](const auto& car) { return car.second.IsOpened() && car.second.level > 1; });
}

int Garage::IndexOf(const std::string& modelName) {
    int index = 0;
    for (const auto& [name, info] : Current().cars) {
        if (name == modelName) return index;
        ++index;
    }
    // A car without an entry here gets its position in the store instead.
    return CarStore::Current().IndexOf(modelName);
}

int Garage::CompareByIndex(const std::string& modelName1, const std::string& modelName2) {
    const int first = IndexOf(modelName1), second = IndexOf(modelName2);
    return (first > second) - (first < second);
}

Garage::NamedCarInfo Garage::FindBlueprintableCar(int maxBlueprints) {
    for (auto& [modelName, info] : Current().cars)
        if (info.IsBlueprintable(maxBlueprints)) return {modelName, &info};
    return {};
}

std::vector<Garage::NamedCarInfo> Garage::GetBlueprintableCars() {
    // Read once, so that all cars are measured against the same limit.
    const int maxBlueprints = CarUpgradeSettings::Current().GetMaxTotalBlueprints();
    std::vector<NamedCarInfo> result;
    for (auto& [modelName, info] : Current().cars)
        if (info.IsBlueprintable(maxBlueprints)) result.emplace_back(modelName, &info);
    return result;
}

// Applies an operation to one car, adding an entry first if there is none. Saving comes before the
// event, so listeners find the new state already stored. Each call saves and raises once, also
// when the operation changes nothing.
template <class Operation>
Garage::CarInfo& Garage::Change(const std::string& modelName, Operation operation) {
    CarInfo& info = Current().cars[modelName];
    operation(info);
    Wealth::SaveTotal();
    Changed().RaiseGuarded();
    return info;
}

Garage::CarInfo& Garage::OpenCar(const std::string& modelName) {
    CarInfo& info = Change(modelName, [](CarInfo& car) { car.SetUnlocked(); });
    // Follows the general change event, and is raised also for a car that was open before, since
    // SetUnlocked doesn't report whether it did anything.
    CarOpened().RaiseGuarded({modelName, &info});
    EVENT::CAR::OPEN(modelName).Log();
    return info;
}

void Garage::UnlockAll() {
    // Listeners hear of a change once for each car, but the event for opened cars isn't raised.
    for (const auto& [modelName, asset] : VehicleCatalogue::PlayableVehicles())
        Change(modelName, [](CarInfo& car) { car.SetUnlocked(); });
}

void Garage::SetCarStatus(const std::string& modelName, CarInfo::Status status) {
    // Sets the status directly, so it can also go back, and the status event of IncreaseStatus
    // isn't logged.
    Change(modelName, [&](CarInfo& car) { car.currentStatus = status; });
}

void Garage::LockCars(const std::vector<std::string>& modelNames) {
    // Replaces the whole entry, so level, crashes, blueprints and skins are reset along with the
    // status.
    for (const std::string& modelName : modelNames) Current().cars.insert_or_assign(modelName, CarInfo());
    Changed().RaiseGuarded();
}

void Garage::SetLevel(const std::string& modelName, int value) {
    Change(modelName, [&](CarInfo& car) { car.level = value; });
}

void Garage::AddBlueprints(const std::string& modelName, std::int64_t value) {
    Change(modelName, [&](CarInfo& car) { car.AddBlueprints(value); });
}

void Garage::SetBlueprints(const std::string& modelName, std::int64_t value) {
    Change(modelName, [&](CarInfo& car) { car.blueprints = value; });
}

void Garage::Crashed(const std::string& modelName) {
    Change(modelName, [](CarInfo& car) { ++car.crashes; });
}

void Garage::ObtainSkin(const std::string& modelName, const std::string& skinName) {
    Change(modelName, [&](CarInfo& car) { car.ObtainSkin(skinName); });
    // Comes after Change, so the skin is already saved when listeners hear of it.
    SkinObtained().RaiseGuarded({modelName, skinName});
}

void Garage::SetCarUsed(const std::string& modelName, const std::string& skinName) {
    CarInfo* info = GetCarInfo(modelName);
    // An unknown car is ignored rather than added.
    if (!info) return;
    // The result isn't needed: the skin below is remembered whether or not the car is open.
    info->SetAsUsedIfOpened();
    if (!skinName.empty()) info->SetLastSkin(skinName);
}

void Garage::SetAsLastUsed(const std::string& modelName, const std::string& skinName) {
    Current().lastUsedCar = modelName;
    SetCarUsed(modelName, skinName);
    // SetCarUsed doesn't save, so this one call stores both the selection and what was changed in
    // the car.
    Wealth::SaveTotal();
}

std::vector<Garage::CarShare> Garage::DistributeBlueprintsToCars(int count, std::int64_t blueprints) {
    // All shares are worked out before the first is added, so what one car receives doesn't alter
    // the weight of the next. There may be fewer shares than the count asks for.
    const std::vector<CarShare> shares = GetDefaultCarDistributor().Distribute(blueprints, count);
    for (const auto& [modelName, amount] : shares) AddBlueprints(modelName, amount);
    return shares;
}

std::vector<Showable> Garage::DistributeBlueprintsToCars_AsShowables(int count, std::int64_t blueprints) {
    // This really adds the blueprints, like the function above, and then turns each share into its
    // amount as text and the car's blueprint icon.
    return Convert(DistributeBlueprintsToCars(count, blueprints), [](const CarShare& share) {
        return Showable(std::to_string(share.second), ResourceLoader::LoadSprite("CarIcons/Blueprints/" + share.first));
    });
}

CarDistributor Garage::GetDefaultCarDistributor() {
    // Made anew for each call, because a distributor keeps the weights from the moment it was
    // built.
    return CarDistributor(GetBlueprintableCars());
}

Event<>& Garage::Changed() {
    // The events are static and not fields of the garage, so subscriptions don't depend on which
    // garage object is current.
    static FirstUse<Event<>> changed;
    return changed;
}

Event<Garage::NamedCarInfo>& Garage::CarOpened() {
    static FirstUse<Event<NamedCarInfo>> opened;
    return opened;
}

Event<SkinInfo>& Garage::SkinObtained() {
    // Qualified because inside a member function the plain name means the nested Garage::SkinInfo.
    // In the return type, written before the class scope begins, it means the outer type.
    static FirstUse<Event<Vrumble::SkinInfo>> obtained;
    return obtained;
}

Stream<Garage::NamedCarInfo> Garage::ObserveCarOpening() {
    return Streams::From(CarOpened());
}

Stream<SkinInfo> Garage::ObserveSkinObtaining() {
    return Streams::From(SkinObtained());
}

}  // namespace Vrumble
