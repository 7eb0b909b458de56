#pragma once

#include "economy/kinds/RewardType.h"

namespace Vrumble {

/// A kind that can be counted: currencies, blueprints, fuel, boxes, boosters.
class WealthType : public CountableRewardType {
public:
    class Money;
    class Box;
    class Custom;
    class Stuff;
    class Bonus;

    using CountableRewardType::CountableRewardType;

    /// How much of it the player has; 0 for what the wallet doesn't hold.
    virtual std::int64_t GetCurrent() const { return 0; }
    Sprite* GetIcon() const override;

    // The lists are in the order of the groups, and within them in that of their ids.

    static const std::vector<WealthType*>& All();
    static const std::vector<Money*>& AllMoney();
    static const std::vector<Stuff*>& AllStuff();
    static const std::vector<Box*>& AllBoxes();
    static const std::vector<Bonus*>& AllBonus();
    /// All kinds of wealth by their full names.
    static const OrderedMap<std::string, WealthType*>& AllNamedMap();

    /// Null for anything but a full name.
    static WealthType* FromName(std::string_view name);

    /// The full names of the kinds of that class.
    template <class T>
    static std::vector<std::string> GetNames() {
        std::vector<std::string> names;
        for (const WealthType* type : All())
            if (dynamic_cast<const T*>(type)) names.push_back(type->FullName());
        return names;
    }
    static std::vector<std::string> GetAllNames() { return GetNames<WealthType>(); }
    static std::vector<std::string> GetAllMoneyNames() { return GetNames<Money>(); }
    static std::vector<std::string> GetAllBoxNames() { return GetNames<Box>(); }
};

/// A currency.
class WealthType::Money final : public WealthType {
public:
    static Money& Bucks;
    static Money& Gold;
    static Money& Bolts;

    Money(std::int32_t id, std::string name);
    std::int64_t GetCurrent() const override;
};

/// An unopened box.
class WealthType::Box final : public WealthType {
public:
    static Box& Small;
    static Box& Medium;
    static Box& Great;
    static Box& SmallAds;
    static Box& BigAds;

    Box(std::int32_t id, std::string name, int minCars, int maxCars);

    // The blueprints in it are for so many cars.
    int MinCars() const { return minCars; }
    int MaxCars() const { return maxCars; }
    int RollCarsCount() const;

private:
    int minCars;
    int maxCars;
};

/// Gained in a way of its own, which isn't logged.
class WealthType::Custom : public WealthType {
public:
    using CustomGainAction = std::function<void(WealthType& type, std::int64_t amount)>;

    Custom(std::int32_t id, std::string name, std::string prefix, std::int32_t order, CustomGainAction gainAction)
        : WealthType(id, std::move(name), std::move(prefix), order, {}), gainAction(std::move(gainAction)) {}

    using WealthType::Gain;
    void Gain(std::int64_t amount) override {
        if (gainAction) gainAction(*this, amount);
    }

private:
    CustomGainAction gainAction;
};

/// What cars need.
class WealthType::Stuff final : public WealthType::Custom {
public:
    static constexpr int DefaultCarCount = 3;

    static Stuff& Blueprints;
    static Stuff& Fuel;

    Stuff(std::int32_t id, std::string name, CustomGainAction gainAction);

    using WealthType::GetIcon;
    /// The car's own blueprints; the kind's icon for a car that isn't known.
    Sprite* GetIcon(const std::string& modelName) const;

    /// Spread over so many cars at most.
    static void GainBlueprints(int carCount, std::int64_t value);
};

/// What makes a ride worth more.
class WealthType::Bonus final : public WealthType::Custom {
public:
    static Bonus& VrumbleBooster_x2;

    Bonus(std::int32_t id, std::string name);
};

}  // namespace Vrumble
