#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "economy/offers/Offer.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Engine {
class Sprite;
}  // namespace Engine

namespace Vrumble {

class BaseScriptableReward;
class IVehicleInfo;
class OfferCategory;
class PlayableArcadeCarAsset;

/// Makes the offer that upgrades one car to its highest level.
class CarOfferBuilder {
    DECLARE_RECORD(CarOfferBuilder)
public:
    struct UpgradeOfferConfig {
        DECLARE_RECORD(UpgradeOfferConfig)

        Handle<Rarity> rarity;
        std::string storeId;
        std::int32_t goldPrice = 0;
        float goldPerBlueprint = 0;
        double discount = 0;
        Handle<Sprite> rewardIcon;
        Handle<NavigableWindow> customWindow;  ///< has to bring the texts, since the offer has none
    };

    /// Null for a car that is locked or needs no more blueprints. `settings` becomes those of its rarity.
    OfferPointer BuildUpgradeOffer(const PlayableArcadeCarAsset& asset, std::uint8_t dueHours,
                                   UpgradeOfferConfig& settings) const;
    /// What a rarity's own settings leave out comes from the default ones.
    UpgradeOfferConfig GetSettings(const Rarity* rarity) const;
    static bool IsUpgradeOfferAvailable(const IVehicleInfo& vehicleInfo);
    /// All that the car lacks for its last level. Null when there is no offer for it.
    static std::shared_ptr<BaseScriptableReward> CreateUpgradeRewards(const IVehicleInfo& vehicleInfo,
                                                                      const UpgradeOfferConfig& settings);

private:
    UpgradeOfferConfig _defaultSettings;
    std::vector<UpgradeOfferConfig> _rarityBasedOffers;
    Handle<OfferCategory> _category;
    Handle<Sprite> _background;
};

}  // namespace Vrumble
