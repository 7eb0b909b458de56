#pragma once

#include <string>
#include <vector>

#include "core/localization/LocalizableString.h"
#include "core/settings/ScriptableSettings.h"
#include "engine/base/OrderedMap.h"

namespace Vrumble {

class PlayableArcadeCarAsset;

/// Every car that players can own, in the order in which the game shows them.
class CarStore final : public ScriptableSettings<CarStore> {
    DECLARE_TYPE(CarStore)

public:
    /// How players come by a car.
    struct ObtainingKeys {
        REFLECT_RECORD(ObtainingKeys, FIELDS(missionDescription, purchaseDescription, chestDescription))

        LocalizableString missionDescription;
        LocalizableString purchaseDescription;
        LocalizableString chestDescription;
    };

    int Count() const { return int(playables.size()); }
    /// The playable cars by model name. Raises ArgumentError for two of one name.
    OrderedMap<std::string, PlayableArcadeCarAsset*> GetPlayables() const;
    const std::vector<Handle<PlayableArcadeCarAsset>>& GetAssets() const { return playables; }
    PlayableArcadeCarAsset& GetRandom() const;
    /// Counts round and round: -1 is the last car.
    PlayableArcadeCarAsset& GetAssetAt(int index) const { return GetAssetAt_CouldChangeIndex(index); }
    /// The index becomes the one within the list.
    PlayableArcadeCarAsset& GetAssetAt_CouldChangeIndex(int& index) const;
    /// -1 for a name that no car has.
    int IndexOf(const std::string& modelName) const;
    /// Sorts the cars by rarity and drops duplicates.
    void SortVehicles();

    std::string GetObtainingDescription(const PlayableArcadeCarAsset& car) const;

    void OnLoad() override;

private:
    ObtainingKeys obtainingDescriptions;
    std::vector<Handle<PlayableArcadeCarAsset>> playables;
};

}  // namespace Vrumble
