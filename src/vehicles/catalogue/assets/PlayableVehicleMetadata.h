#pragma once

#include <string>

#include "core/localization/LocalizableString.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "vehicles/catalogue/icons/RenderEnvironment.h"
#include "vehicles/catalogue/upgrades/VehicleProgressionAsset.h"
#include "vehicles/sound/VehicleSoundsPreset.h"

namespace Vrumble {

class ITransaction;
class PlayableArcadeCarAsset;
class Rarity;

/// A car's upgrade levels: a table, and points that a designer adds for show.
class VehicleProgression_AssetBased final : public IVehicleProgression {
    DECLARE_RECORD(VehicleProgression_AssetBased)

public:
    VehicleProgressionAsset* ProgressionAsset() const { return progressionAsset; }
    StatPoints Offset() const { return offset; }
    void SetOffset(StatPoints value) { offset = value; }

    bool IsValid() const { return progressionAsset != nullptr; }
    /// 1 without a table.
    int MaxLevel() const override { return progressionAsset ? progressionAsset->MaxLevel() : 1; }
    RawStats GetStatsAtLevel(int level) const override { return progressionAsset->GetStatsAtLevel(level); }
    StatPoints GetPointsAtLevel(int level) const override {
        return ApplyOffset(progressionAsset->GetPointsAtLevel(level));
    }
    StatPoints ApplyOffset(StatPoints origin) const { return origin + offset; }
    void Refresh() {
        if (progressionAsset) progressionAsset->Refresh();
    }

private:
    StatPoints offset;
    Handle<VehicleProgressionAsset> progressionAsset;
};

/// Whether upgrades exist for this player.
namespace VehicleProgression {
bool AllowProgression();
}

/// What the garage, the shop and rewards tell about a car.
class PlayableVehicleMetadata {
    DECLARE_RECORD(PlayableVehicleMetadata)

public:
    /// The levels as this player has them: without upgrades, a car keeps its own stats at each.
    class FlexibleProgression final : public IVehicleProgression {
    public:
        FlexibleProgression() = default;
        FlexibleProgression(PlayableArcadeCarAsset& asset, const VehicleProgression_AssetBased& baseProgression)
            : asset(&asset), baseProgression(baseProgression) {}

        int MaxLevel() const override { return baseProgression.MaxLevel(); }
        RawStats GetStatsAtLevel(int level) const override;
        StatPoints GetPointsAtLevel(int level) const override;

    private:
        Handle<PlayableArcadeCarAsset> asset;
        VehicleProgression_AssetBased baseProgression;
    };

    std::string Description() const { return description; }
    Sprite* Icon() const { return icon; }
    Sprite* Miniature() const { return miniature; }
    Sprite* BlueprintIcon() const { return blueprintsIcon; }
    /// Where pictures of the car are taken. Null for the usual place.
    const RenderEnvironment* GetRenderEnvironment() const { return renderEnvironment; }

    VehicleSoundsPreset* SoundsPreset() const { return soundsPreset; }

    /// The lowest one for a car without a rarity of its own.
    Rarity* GetRarity() const;
    Rarity* OwnRarity() const { return rarity; }

    /// Whether the car is sold. `result` becomes the way to buy it, or null.
    bool IsProvidable(ITransaction*& result) const;
    bool IsProvidable() const { return transaction != nullptr; }

    /// The car's own rarity, the way to buy it or its levels: the first that is a T, else null. Needs their headers.
    template <class T>
    const T* GetMetadata() const {
        if (const auto* found = dynamic_cast<const T*>(rarity.Get())) return found;
        if (const auto* found = dynamic_cast<const T*>(transaction.Get())) return found;
        return dynamic_cast<const T*>(&flexibleProgression);
    }

    const FlexibleProgression& Progression() const { return flexibleProgression; }
    bool HasProgression() const { return progression.IsValid(); }
    /// Shows at the next `Init`.
    void SetStatsOffset(StatPoints offset) { progression.SetOffset(offset); }
    void Init(PlayableArcadeCarAsset& asset);
    void Refresh() { progression.Refresh(); }

private:
    Handle<Sprite> icon;
    Handle<Sprite> miniature;
    Handle<Sprite> blueprintsIcon;
    Handle<RenderEnvironment> renderEnvironment;
    LocalizableString description;
    VehicleProgression_AssetBased progression;
    Handle<Rarity> rarity;
    Handle<ITransaction> transaction;          ///< the way to buy the car; none for one that isn't sold
    Handle<VehicleSoundsPreset> soundsPreset;  ///< none for the usual sounds
    FlexibleProgression flexibleProgression;
};

}  // namespace Vrumble
