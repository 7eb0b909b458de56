#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "core/localization/ILocalizable.h"
#include "core/values/HierarchedEnumeration.h"
#include "economy/rewards/IReward.h"
#include "engine/base/FirstUse.h"
#include "engine/base/OrderedMap.h"
#include "engine/events/Stream.h"
#include "vehicles/ISkinInfo.h"

namespace Vrumble {

class UniqueRewardType;

/// A kind of reward. The full name, "Money.Gold" or "Car.Mamba", stands for it in files and designer data. Every kind
/// exists once, so kinds are compared by their address.
class RewardType : public HierarchedEnumeration, public ILocalizable {
public:
    class Empty;
    class Car;
    class Skin;
    class Wealth;

    using HierarchedEnumeration::HierarchedEnumeration;

    std::string TextKey() const override { return "RewardType." + FullName(); }
    /// Hands one piece of the kind to the player.
    virtual void Gain() = 0;
    virtual Sprite* GetIcon() const = 0;

    // The cars and skins among the kinds follow the car catalogue. They are made on first use.

    static const std::vector<UniqueRewardType*>& AllUniques();
    /// New kinds each time, which are equal to no others.
    static std::vector<UniqueRewardType*> GetAllUniques();
    /// All unique reward types by their full names.
    static const OrderedMap<std::string, UniqueRewardType*>& AllUniquesMap();
    /// The unique kinds, then the countable ones, by full name.
    static const OrderedMap<std::string, RewardType*>& AllMap();
    /// The cars that can be won, by model name.
    static const OrderedMap<std::string, Car*>& RewardableCars();

    /// Null for a name that no unique kind has.
    static UniqueRewardType* FromName_Unique(std::string_view name);
    /// Whether the player can use it at all; nobody needs fuel while it is endless. False for null.
    static bool IsAvailable(const RewardType* type);
    /// Sends whenever that answer may have changed for some kind.
    static Stream<Unit> AvailabilityChanges();

    // The following lists are what designers choose from.

    static std::vector<std::string> GetAbsolutelyAllNames();
    /// The model names of all cars that can be driven.
    static std::vector<std::string> GetAllCarNames();
    static std::vector<std::string> GetAllSkinNames();
    static std::vector<std::string> GetAllUniquesNames();
};

/// A kind that is gained in amounts.
class CountableRewardType : public RewardType {
public:
    using GainAction = std::function<void(std::int64_t amount)>;

    CountableRewardType(std::int32_t id, std::string name, std::string prefix, std::int32_t order, GainAction onGain)
        : RewardType(id, std::move(name), std::move(prefix), order), onGain(std::move(onGain)) {}

    void Gain() final { Gain(1); }
    virtual void Gain(std::int64_t amount);

protected:
    const GainAction onGain;  ///< may be empty
};

/// A kind that is gained once and then owned. It serves as a reward of itself.
class UniqueRewardType : public RewardType, public IReward {
public:
    using GainAction = std::function<void(const std::string& name)>;

    UniqueRewardType(std::int32_t id, std::string name, std::string prefix, GainAction onGain = {})
        : RewardType(id, std::move(name), std::move(prefix)), onGain(std::move(onGain)) {}

    void Gain() final;
    /// Null when it has none.
    virtual Sprite* GetMiniature() const { return nullptr; }
    virtual std::string GetInfo() const { return Name(); }
    virtual std::string GetDetailDescription() const { return GetInfo(); }
    virtual bool AlreadyGained() const = 0;

protected:
    const GainAction onGain;  ///< may be empty
};

/// Stands where a designer wants no reward at all.
class RewardType::Empty final : public UniqueRewardType {
public:
    static Empty& Instance();

    Sprite* GetIcon() const override { return nullptr; }
    bool AlreadyGained() const override { return false; }

private:
    friend class FirstUse<Empty>;
    Empty() : UniqueRewardType(0, "empty", "") {}
};

/// A car that can be won.
class RewardType::Car final : public UniqueRewardType, public IVehicleInfo {
public:
    Car(std::int32_t id, const std::string& modelName);

    std::string ModelName() const override { return Name(); }
    Sprite* GetIcon() const override;
    Sprite* GetMiniature() const override;
    std::string GetDetailDescription() const override;
    bool AlreadyGained() const override { return IsUnlockedYet(Name()); }

    static bool IsUnlockedYet(const std::string& modelName);
    /// The model names of the cars that can be won: all but the first one's, which everybody has.
    static std::vector<std::string> GetDroppables();
    /// New kinds for them, by model name.
    static OrderedMap<std::string, Car*> GetAllCarsMap();
};

/// A skin of a car. Its name is the model's and the skin's with a dot between them.
class RewardType::Skin final : public UniqueRewardType, public ISkinInfo {
public:
    Skin(std::int32_t id, std::string modelName, std::string skinName);

    std::string SkinName() const override { return skinName; }
    std::string ModelName() const override { return modelName; }
    Sprite* GetIcon() const override;
    std::string GetInfo() const override;
    std::string GetDetailDescription() const override;
    bool AlreadyGained() const override;

    /// New kinds for all skins of all cars that can be driven.
    static std::vector<Skin*> GetAllVariants();
    /// All skins by their names.
    static OrderedMap<std::string, Skin*> GetAllSkinMap();

private:
    std::string modelName;
    std::string skinName;
};

/// A whole amount of something as a prize of its own. No stored name stands for it.
class RewardType::Wealth final : public UniqueRewardType {
public:
    static Wealth& VrumbleBooster_x2_5000();

    std::int64_t PrizeAmount() const { return prizeAmount; }
    Sprite* GetIcon() const override { return nullptr; }
    bool AlreadyGained() const override { return false; }

private:
    friend class FirstUse<Wealth>;
    Wealth(const HierarchedEnumeration& countable, std::int64_t prizeAmount);

    std::int64_t prizeAmount;
};

}  // namespace Vrumble
