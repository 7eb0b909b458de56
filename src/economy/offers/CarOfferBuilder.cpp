/*
 * Turns a car into an offer: the settings for its rarity give price and look, and the reward is
 * computed from the upgrades the car still lacks. Whether there is anything to sell is decided
 * while the reward is built, so a null reward means no offer.
 */
#include "economy/offers/CarOfferBuilder.h"

#include <algorithm>
#include <memory>

#include "economy/assets/CarUpgradeReward.h"
#include "economy/assets/SimpleRuntimeComplexWealthReward.h"
#include "economy/garage/Garage.h"
#include "economy/offers/OfferCategory.h"
#include "engine/ui/Sprite.h"
#include "vehicles/IVehicleInfo.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(CarOfferBuilder, FIELDS(_defaultSettings, _rarityBasedOffers, _category, _background))
DEFINE_TYPE(CarOfferBuilder::UpgradeOfferConfig,
            FIELDS(rarity, storeId, goldPrice, goldPerBlueprint, discount, rewardIcon, customWindow))

OfferPointer CarOfferBuilder::BuildUpgradeOffer(const PlayableArcadeCarAsset& asset, std::uint8_t dueHours,
                                                UpgradeOfferConfig& settings) const {
    // Written before the reward is checked, so the caller's settings change even when null comes
    // back.
    settings = GetSettings(asset.Metadata().GetRarity());
    const auto reward = CreateUpgradeRewards(asset, settings);
    if (!reward) return nullptr;
    return std::make_shared<Offer>(settings.storeId, settings.goldPrice, dueHours, settings.discount, reward, _category,
                                   _background);
}

// The first entry with that rarity wins. Only the icon and the window fall back one by one: an own
// entry with a discount of 0 keeps 0, whatever the default says.
CarOfferBuilder::UpgradeOfferConfig CarOfferBuilder::GetSettings(const Rarity* rarity) const {
    const auto own =
        std::ranges::find_if(_rarityBasedOffers, [&](const auto& config) { return config.rarity.Get() == rarity; });
    // A copy, so that filling the gaps below leaves the stored settings as they are.
    UpgradeOfferConfig settings = own == _rarityBasedOffers.end() ? _defaultSettings : *own;
    if (!settings.rewardIcon) settings.rewardIcon = _defaultSettings.rewardIcon;
    if (!settings.customWindow) settings.customWindow = _defaultSettings.customWindow;
    return settings;
}

bool CarOfferBuilder::IsUpgradeOfferAvailable(const IVehicleInfo& vehicleInfo) {
    const Garage::CarInfo* info = Garage::GetCarInfo(vehicleInfo.ModelName());
    return info && info->IsBlueprintable(CarUpgradeSettings::Current().GetMaxTotalBlueprints());
}

std::shared_ptr<BaseScriptableReward> CarOfferBuilder::CreateUpgradeRewards(const IVehicleInfo& vehicleInfo,
                                                                            const UpgradeOfferConfig& settings) {
    // Checked here because this can be called without `BuildUpgradeOffer`.
    if (!IsUpgradeOfferAvailable(vehicleInfo)) return nullptr;
    const std::string model = vehicleInfo.ModelName();
    const auto reward =
        CarUpgradeReward::CreateUpgradeBasis(model, settings.goldPerBlueprint).ToScriptableReward(model);
    // The offer has no icon of its own; `Offer::GetBigIcon` asks the reward for it.
    reward->SetIcon(settings.rewardIcon);
    return reward;
}

}  // namespace Vrumble
