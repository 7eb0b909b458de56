#pragma once

#include <optional>
#include <string>

#include "vehicles/catalogue/upgrades/UpgradeTable.h"
#include "vehicles/catalogue/upgrades/VehicleProgressionAsset.h"

namespace Vrumble {

/// Keeps the stats of each level in a list.
class LeveledStatsVehicleProgression : public VehicleProgressionAsset {
    DECLARE_TYPE(LeveledStatsVehicleProgression)

public:
    int MaxLevel() const override { return Table().MaxLevel(); }
    RawStats GetStatsAtLevel(int level) const override { return Table().At(level); }
    bool HasLevel(int level) const { return Table().HasLevel(level); }
    void Refresh() override { table = GetLeveledStats(); }

    virtual UpgradeTable GetLeveledStats() const = 0;

private:
    const UpgradeTable& Table() const {
        if (!table) table = GetLeveledStats();
        return *table;
    }

    mutable std::optional<UpgradeTable> table;  ///< read on first use
};

/// A designer's table. Cars refer to the file itself: "@CSV/CarUpgradeProgression/Mamba".
class VehicleCSVProgression final : public LeveledStatsVehicleProgression {
    DECLARE_TYPE(VehicleCSVProgression)

public:
    UpgradeTable GetLeveledStats() const override { return UpgradeTable::Parse(text); }

    std::string text;
};

}  // namespace Vrumble
