#pragma once

#include <optional>

#include "engine/scene/Handle.h"
#include "vehicles/upgrades/UpgradeTable.h"
#include "vehicles/upgrades/VehicleProgressionAsset.h"

namespace Vrumble {

/// Keeps the stats of each level in a list.
class LeveledStatsVehicleProgression : public VehicleProgressionAsset {
    DECLARE_TYPE(LeveledStatsVehicleProgression)

public:
    int MaxLevel() const override { return Table().MaxLevel(); }
    RawStats GetStatsAtLevel(int level) const override { return Table().At(level); }
    bool HasLevel(int level) const { return Table().HasLevel(level); }
    bool IsValid() const override { return MaxLevel() > 0; }
    void Refresh() override { table = GetLeveledStats(); }

    virtual UpgradeTable GetLeveledStats() const = 0;

private:
    const UpgradeTable& Table() const {
        if (!table) table = GetLeveledStats();
        return *table;
    }

    mutable std::optional<UpgradeTable> table;  ///< read on first use
};

/// From a table under "CSV/". Without one there are no levels.
class VehicleCSVProgression final : public LeveledStatsVehicleProgression {
    DECLARE_TYPE(VehicleCSVProgression)

public:
    UpgradeTable GetLeveledStats() const override {
        return textAsset ? UpgradeTable::Parse(textAsset->text) : UpgradeTable();
    }

private:
    Handle<TextAsset> textAsset;
};

}  // namespace Vrumble
