#pragma once

#include <string>
#include <string_view>

#include "engine/assets/Asset.h"
#include "vehicles/IVehicleInfo.h"
#include "vehicles/assets/PlayableVehicleMetadata.h"
#include "vehicles/skins/SkinCollection.h"
#include "vehicles/stats/ArcadeCarStats.h"

namespace Vrumble {

/// A car that players can own. The asset's name is the car's model name.
class PlayableArcadeCarAsset final : public Asset, public IVehicleInfo {
    DECLARE_TYPE(PlayableArcadeCarAsset)

public:
    std::string ModelName() const override { return Name(); }
    const SkinCollection& Skins() const { return skins; }
    const PlayableVehicleMetadata& Metadata() const { return metadata; }
    PlayableVehicleMetadata& Metadata() { return metadata; }
    /// As the designer made them, without upgrades.
    const ArcadeCarStats& Stats() const { return stats; }
    /// Those of a car with that level.
    ArcadeCarStats GetScaledStats(int level) const;

    /// The default skin when none has that name.
    SceneObject* GetSkin(std::string_view skinName) const;
    SkinCollection::Walker GetSkinWalker() const { return skins.GetWalker(); }

    /// Reads the upgrade table again.
    void Refresh() { metadata.Init(*this); }

private:
    SkinCollection skins;
    PlayableVehicleMetadata metadata;
    ArcadeCarStats stats;
};

}  // namespace Vrumble
