/*
 * Picks a car's upgrade table by name, and turns its stats into points with the shared settings
 * plus this object's own offset. `Actualize` sets the table that the level queries read.
 */
#include "vehicles/catalogue/upgrades/CarUpgradeProgression.h"

#include "core/settings/ResourceLoader.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/Text.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(CarUpgradeProgression, FIELDS(statsOffset))

void CarUpgradeProgression::Actualize(const std::string& carName, const RawStats& currentStats) {
    table = LoadStats(carName);
    // With this single row MaxLevel is 1, and the table answers every level with `currentStats`.
    if (!table) table = UpgradeTable({{1, currentStats}});
}

std::optional<UpgradeTable> CarUpgradeProgression::LoadStats(const std::string& carName) {
    // For "Mamba" the order is mamba.tsv, mamba.csv, Mamba.tsv, Mamba.csv. An empty text counts as
    // no file.
    for (const std::string& name : {ToLower(carName), carName})
        for (const char* extension : {".tsv", ".csv"})
            if (const std::string text = SaveLoader::LoadText(FolderName + name + extension); !text.empty())
                return UpgradeTable::Parse(text);
    const TextAsset* own = ResourceLoader::LoadCSV(FolderName + carName);
    return own ? std::optional(UpgradeTable::Parse(own->text)) : std::nullopt;
}

StatPoints CarUpgradeProgression::GetPointsAtLevel(int level) const {
    return ApplyOffset(CarUpgradeSettings::Current().RawStatsToPoints(GetStatsAtLevel(level)));
}

}  // namespace Vrumble
