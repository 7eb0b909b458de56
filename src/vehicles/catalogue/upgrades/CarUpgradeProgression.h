#pragma once

#include <optional>
#include <string>

#include "vehicles/catalogue/upgrades/IVehicleProgression.h"
#include "vehicles/catalogue/upgrades/UpgradeTable.h"

namespace Vrumble {

/// A car's upgrade levels, found by its name. A table in the data folder replaces the game's own.
class CarUpgradeProgression final : public IVehicleProgression {
    DECLARE_RECORD(CarUpgradeProgression)
public:
    static constexpr const char* FolderName = "CarUpgradeProgression/";

    /// Looks for the table again. Without one the car has a single level with the stats that it has now.
    void Actualize(const std::string& carName, const RawStats& currentStats);
    static std::optional<UpgradeTable> LoadStats(const std::string& carName);

    bool IsValid() const { return table.has_value(); }
    int MaxLevel() const override { return table ? table->MaxLevel() : 0; }
    bool HasLevel(int level) const { return table && table->HasLevel(level); }
    /// The car has to be actualized first.
    RawStats GetStatsAtLevel(int level) const override { return table.value().At(level); }
    StatPoints GetPointsAtLevel(int level) const override;

    StatPoints StatsOffset() const { return statsOffset; }
    StatPoints ApplyOffset(StatPoints origin) const { return origin + statsOffset; }

private:
    StatPoints statsOffset;
    std::optional<UpgradeTable> table;
};

}  // namespace Vrumble
