#pragma once

#include <cstdint>
#include <vector>

#include "combat/weapons/assets/WeaponEntry.h"
#include "core/settings/ScriptableSettings.h"
#include "engine/types/Reflect.h"
#include "scoring/tutorial/Tutorial.h"

namespace Vrumble::WeaponSystem {

enum class WeaponCollectionType : std::uint8_t { Freeride, Deathmatch, Tutorial };
ENUM_NAMES(WeaponCollectionType, Freeride, Deathmatch, Tutorial)

/// The weapons that can be picked up.
class PowerapableWeaponsSettings final : public ScriptableSettings<PowerapableWeaponsSettings> {
    DECLARE_TYPE(PowerapableWeaponsSettings)
public:
    struct WeaponCollection {
        REFLECT_RECORD(WeaponCollection, FIELDS(collectionType, weapons))

        WeaponCollectionType collectionType = WeaponCollectionType::Freeride;
        std::vector<WeaponEntry> weapons;
    };

    std::vector<WeaponEntry> GetAvailables(WeaponCollectionType collectionType) const;
    /// A weapon comes once for each collection that has it.
    std::vector<WeaponEntry> All() const;

    /// For developers: the keys 1 to 8 mount one of `All` on the player's car; with Ctrl they begin at the tenth.
    static void ProcessDebugInput();

private:
    std::vector<WeaponCollection> data;
};

}  // namespace Vrumble::WeaponSystem
