/*
 * Gives a playable car its stats at an upgrade level and its skin by name. The levels need an
 * earlier Refresh, which hands the car to its metadata.
 */
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"

namespace Vrumble {

DEFINE_TYPE(PlayableArcadeCarAsset, BASES(ArcadeCarAsset) FIELDS(skins, metadata))

ArcadeCarStats PlayableArcadeCarAsset::GetScaledStats(int level) const {
    // A copy, so the level's changes don't reach the asset's own stats.
    ArcadeCarStats scaled = Stats();
    if (VehicleProgression::AllowProgression()) metadata.Progression().GetStatsAtLevel(level).Modify(scaled);
    return scaled;
}

SceneObject* PlayableArcadeCarAsset::GetSkin(std::string_view skinName) const {
    SkinCollection::Walker walker = GetSkinWalker();
    walker.WalkTo(skinName);
    return walker.GetCurrentViewTemplate();
}

}  // namespace Vrumble
