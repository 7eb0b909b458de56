/*
 * Keeps a map from car to the last level shown, in memory and as JSON in CustomPrefs. The map is
 * read from the prefs once, on first use; after that each showing updates it and writes the whole
 * of it back.
 */
#include "ui/menu/workshop/CarsUpgradeNotification.h"

#include <utility>

#include "core/storage/CustomPrefs.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/OrderedMap.h"
#include "engine/platform/Console.h"
#include "engine/types/Json.h"

namespace Vrumble {
namespace {

constexpr const char* UpgradesVisibilityKey = "UpgradesVisbility";

/// By model name: the level of an upgrade, and whether the player has seen it.
using SeenLevels = OrderedMap<std::string, std::pair<int, bool>>;

SeenLevels& SeenUpgradeLevels() {
    static FirstUse<SeenLevels> levels;
    return levels.Get([](SeenLevels& read) {
        try {
            // With no stored text, or with text that fails to parse, the map stays empty and every
            // car counts as unseen.
            if (CustomPrefs::HasString(UpgradesVisibilityKey))
                read = GeneralJson::Read<SeenLevels>(CustomPrefs::GetString(UpgradesVisibilityKey));
        } catch (const DataError& error) {
            Console::Warning(
                Format("\"{0}\" can't be read, and begins anew: {1}", UpgradesVisibilityKey, error.what()));
        }
    });
}

}  // namespace

void CarsUpgradeNotification::OnCarUpgradeShowed(const std::string& carName, int level) {
    // Replaces the car's earlier entry, so one level is remembered for each car.
    SeenUpgradeLevels().insert_or_assign(carName, std::pair(level, true));
    CustomPrefs::SetString(UpgradesVisibilityKey, GeneralJson::Write(SeenUpgradeLevels()));
}

bool CarsUpgradeNotification::LevelShowed(const std::string& carName, int level) {
    const auto found = SeenUpgradeLevels().find(carName);
    // The level must match exactly: after a showing at level 3, level 3 gives true, while 2 and 4
    // give false.
    return found != SeenUpgradeLevels().end() && found->second == std::pair(level, true);
}

}  // namespace Vrumble
