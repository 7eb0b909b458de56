#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/events/Stream.h"
#include "vehicles/catalogue/skins/SkinInfo.h"

namespace Vrumble {

class CarDistributor;
class Showable;

/// The cars that the player has met: which are opened, how far each is upgraded, its blueprints, crashes and skins, and
/// which one goes for the next ride.
///
/// The static operations are on the one player's garage. Those that change a car make a locked record for a car that
/// has none, and save at once unless they say otherwise.
class Garage {
    DECLARE_RECORD(Garage)

public:
    /// What a car has of its skins.
    struct SkinInfo {
        DECLARE_RECORD(SkinInfo)

        SkinInfo() = default;
        explicit SkinInfo(std::string lastUsed) : lastUsed(std::move(lastUsed)) {}

        bool IsOwned(const std::string& name) const;
        /// The car rides with it from now on.
        void Obtain(const std::string& name);

        std::string lastUsed;
        std::vector<std::string> owned;
    };

    /// What is known of one car.
    class CarInfo {
        DECLARE_RECORD(CarInfo)

    public:
        enum class Status { Locked = -1, Unlocked = 0, Used = 1 };

        static constexpr const char* DefaultSkin = "default";

        static CarInfo Create(Status status);
        static CarInfo CreateWithStatus(Status status) { return Create(status); }
        static CarInfo Create_Unlocked() { return Create(Status::Unlocked); }

        bool IsOpened() const { return currentStatus >= Status::Unlocked; }
        bool IsUsed() const { return currentStatus > Status::Unlocked; }
        bool IsBlueprintable(int maxBlueprints) const { return IsOpened() && blueprints < maxBlueprints; }

        /// Takes the car one step further: locked, unlocked, used.
        void IncreaseStatus();
        void SetUnlocked();
        /// False when the car is locked.
        bool SetAsUsedIfOpened();
        void SetLastSkin(std::string skinName) { skinInfo.lastUsed = std::move(skinName); }
        void ObtainSkin(const std::string& skinName) { skinInfo.Obtain(skinName); }
        /// The sum stays within 64 bits.
        void AddBlueprints(std::int64_t value);

        /// Below, at or above 0. A missing one stands above all others.
        static int CompareByCrashes(const CarInfo* x, const CarInfo* y);

        Status currentStatus = Status::Locked;
        std::int32_t level = 1;
        std::int32_t crashes = 0;
        std::int64_t blueprints = 0;
        SkinInfo skinInfo{DefaultSkin};
    };

    /// A car of the garage by its name and record. The record stays the garage's.
    class NamedCarInfo : public IVehicleInfo {
    public:
        NamedCarInfo() = default;
        NamedCarInfo(std::string modelName, CarInfo* info) : info(info), modelName(std::move(modelName)) {}
        static NamedCarInfo Create(std::string modelName, CarInfo* info) { return {std::move(modelName), info}; }

        std::string ModelName() const override { return modelName; }
        bool IsLastUsed() const { return Garage::IsLastUsed(modelName); }
        explicit operator bool() const { return info != nullptr; }

        CarInfo* info = nullptr;

    private:
        std::string modelName;
    };

    /// A named car record that sorts by its number of crashes.
    class NamedCarInfo_ComparableByCrashes {
    public:
        explicit NamedCarInfo_ComparableByCrashes(NamedCarInfo info) : info(std::move(info)) {}
        static NamedCarInfo_ComparableByCrashes Create(NamedCarInfo info) {
            return NamedCarInfo_ComparableByCrashes(std::move(info));
        }

        const NamedCarInfo& ContainedInfo() const { return info; }
        int CompareTo(const NamedCarInfo_ComparableByCrashes& other) const {
            return CarInfo::CompareByCrashes(info.info, other.info.info);
        }

    private:
        NamedCarInfo info;
    };

    using CarShare = std::pair<std::string, std::int64_t>;  ///< a car's model name and what it gets

    /// A new player's: one car, ready to drive.
    Garage();

    // ---- What the player has

    /// Null for a car without a record.
    static CarInfo* GetCarInfo(const std::string& modelName);
    static bool IsCarOpened(const std::string& modelName);
    static bool IsCarOpened(const IVehicleInfo& info) { return IsCarOpened(info.ModelName()); }
    /// `info` becomes the record or null.
    static bool IsCarOpened(const std::string& modelName, CarInfo*& info);
    static int GetCurrentLevel(const std::string& modelName);
    static int GetCurrentLevel(const IVehicleInfo& info) { return GetCurrentLevel(info.ModelName()); }
    /// Makes a record when there is none, which the next save stores.
    static int GetCurrentLevel(const std::string& modelName, CarInfo*& info);
    /// Empty for a car without a record.
    static SkinInfo GetSkinInfo(const std::string& modelName);
    static std::string GetLastSkin(const std::string& modelName) { return GetSkinInfo(modelName).lastUsed; }
    static bool IsLastUsed(const std::string& modelName);
    /// The car that has crashed most.
    static NamedCarInfo GetFavoredCar();
    static int GetCarCount();
    static bool HasUpgradedCar();
    /// The place among the records; a car without one has its place among all cars of the game.
    static int IndexOf(const std::string& modelName);
    static int CompareByIndex(const std::string& modelName1, const std::string& modelName2);
    /// The first opened car with fewer blueprints, or an empty answer.
    static NamedCarInfo FindBlueprintableCar(int maxBlueprints);
    /// The opened cars that can still use blueprints.
    static std::vector<NamedCarInfo> GetBlueprintableCars();

    // ---- Changes

    /// Raises `CarOpened` at every call, also for a car that is opened already.
    static CarInfo& OpenCar(const std::string& modelName);
    static CarInfo& OpenCar(const IVehicleInfo& info) { return OpenCar(info.ModelName()); }
    /// Every car of the game, without a notice.
    static void UnlockAll();
    static void SetCarStatus(const std::string& modelName, CarInfo::Status status);
    static void SetLockStatus(const std::string& modelName) { SetCarStatus(modelName, CarInfo::Status::Locked); }
    /// Gives each of them a new record. The next save stores it.
    static void LockCars(const std::vector<std::string>& modelNames);
    static void SetLevel(const std::string& modelName, int value);
    static void UpgradeCar(const std::string& modelName, int level) { SetLevel(modelName, level); }
    static void AddBlueprints(const std::string& modelName, std::int64_t value);
    static void SetBlueprints(const std::string& modelName, std::int64_t value);
    static void Crashed(const std::string& modelName);
    static void ObtainSkin(const std::string& modelName, const std::string& skinName);
    static void ObtainSkin(const ISkinInfo& skinInfo) { ObtainSkin(skinInfo.ModelName(), skinInfo.SkinName()); }
    /// An opened car becomes a used one. Without a skin's name it keeps its skin. The next save stores it.
    static void SetCarUsed(const std::string& modelName, const std::string& skinName = "");
    /// The car goes for the next ride.
    static void SetAsLastUsed(const std::string& modelName, const std::string& skinName = "");
    static void SetAsLastUsed(const ISkinInfo& skinInfo) { SetAsLastUsed(skinInfo.ModelName(), skinInfo.SkinName()); }

    // Blueprints for no car in particular go to those that need them most. What no car can use is lost.

    static std::vector<CarShare> DistributeBlueprintsToCars(int count, std::int64_t blueprints);
    static std::vector<Showable> DistributeBlueprintsToCars_AsShowables(int count, std::int64_t blueprints);
    /// Distributes over the cars that can still use blueprints.
    static CarDistributor GetDefaultCarDistributor();

    // Notices. They come when the change is saved, and a listener that fails doesn't hold up what else is gained.

    /// A car has changed, other than by being used.
    static Event<>& Changed();
    static Event<NamedCarInfo>& CarOpened();
    static Event<Vrumble::SkinInfo>& SkinObtained();
    static Stream<NamedCarInfo> ObserveCarOpening();
    static Stream<Vrumble::SkinInfo> ObserveSkinObtaining();

    /// "" when no car is opened.
    const std::string& LastUsedCar() const { return lastUsedCar; }
    /// Saves nothing.
    void SetLastUsedCar(std::string modelName) { lastUsedCar = std::move(modelName); }
    /// Selects the first opened car when the selected one isn't. Saves nothing.
    void ResetSelectedCar();
    const OrderedMap<std::string, CarInfo>& Cars() const { return cars; }

private:
    static Garage& Current();
    template <class Operation>
    static CarInfo& Change(const std::string& modelName, Operation operation);

    OrderedMap<std::string, CarInfo> cars;
    std::string lastUsedCar;
};
ENUM_NAMES(Garage::CarInfo::Status, Locked, Unlocked, Used)

}  // namespace Vrumble
