#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"
#include "engine/graphics/Light.h"
#include "engine/types/Reflect.h"

namespace Vrumble::WeaponSystem {

/// The size class of a weapon, or all classes that a mounting point takes: the values add up.
enum class Size : std::uint8_t { None = 0, Special = 1, Light = 2, Middle = 4, Heavy = 8 };
ENUM_NAMES(Size, None, Special, Light, Middle, Heavy)

/// Places on a car; the values add up.
enum class SlotType : std::uint16_t {
    None = 0,
    Roof = 1,
    HoodF = 2,
    HoodB = 4,
    Side = 8,
    BumperF = 16,
    BumperB = 32,
    RoofAndHoodF = 3,
    RoofAndHoodB = 5,
    RoofAndHoods = 7,
    Bumpers = 48,
};
ENUM_NAMES(SlotType, None, Roof, HoodF, HoodB, Side, BumperF, BumperB, RoofAndHoodF, RoofAndHoodB, RoofAndHoods,
           Bumpers)

/// The tuning that every weapon has.
struct WeaponData {
    DECLARE_RECORD(WeaponData)

    std::string name;  ///< for analytics
    Size size = Size::Light;
    SlotType slotType = SlotType::None;  ///< `None` sits anywhere
    float damage = 1;                    ///< of one hit
    float armorIgnore = 1;               ///< points of armour
    float range = 1;                     ///< m
    float attackRate = 60;               ///< a minute

    /// Seconds between two attacks.
    float AttackInterval() const { return 60 / attackRate; }
    bool CouldBePlacedTo(SlotType places) const { return slotType == SlotType::None || (int(slotType) & int(places)); }
};

struct GunData : WeaponData {
    DECLARE_RECORD(GunData)

    float reloadTime = 1;  ///< seconds
    int clipSize = 1;
    int ammoSize = 1;  ///< all rounds, the first clip included
};

struct MeleeWeaponData : WeaponData {
    DECLARE_RECORD(MeleeWeaponData)

    float durability = 3;  ///< strikes; the fraction doesn't count
};

}  // namespace Vrumble::WeaponSystem
