#pragma once

#include "vehicles/catalogue/assets/ArcadeCarAsset.h"
#include "vehicles/catalogue/assets/PlayableVehicleMetadata.h"
#include "vehicles/catalogue/skins/SkinCollection.h"

namespace Vrumble {

/// A car that players can own.
class PlayableArcadeCarAsset final : public ArcadeCarAsset {
    DECLARE_TYPE(PlayableArcadeCarAsset)

public:
    const SkinCollection& Skins() const { return skins; }
    const PlayableVehicleMetadata& Metadata() const { return metadata; }
    PlayableVehicleMetadata& Metadata() { return metadata; }
    /// The car's own stats at every level for a player without upgrades.
    ArcadeCarStats GetScaledStats(int level) const;
    ArcadeCarStats GetLeveledStats(int level) const override { return GetScaledStats(level); }

    /// The default skin when none has that name.
    SceneObject* GetSkin(std::string_view skinName) const override;
    VehicleSoundsPreset* SoundsPreset() const override { return metadata.SoundsPreset(); }
    SkinCollection::Walker GetSkinWalker() const { return skins.GetWalker(); }

    /// Reads the upgrade table again.
    void Refresh() { metadata.Init(*this); }

private:
    SkinCollection skins;
    PlayableVehicleMetadata metadata;
};

}  // namespace Vrumble
