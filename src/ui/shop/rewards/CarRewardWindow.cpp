/*
 * Celebrates a bundle that holds a car: the first car gets the large label, and everything else
 * lines up in a row below. Assign sorts the rewards and Init builds the views; OnShow then plays
 * the sounds and starts the routine that reveals the row. The items and the number of encores are
 * left by Init for OnShow, so a bundle has to be assigned before the window is shown.
 */
#include "ui/shop/rewards/CarRewardWindow.h"

#include <string>
#include <utility>

#include "core/base/WhileAlive.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/RewardType.h"
#include "economy/pipeline/Reward.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/rewards/IReward.h"
#include "economy/widgets/WealthItem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/shop/rewards/CarRewardLabel.h"
#include "ui/shop/rewards/Confetti.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/catalogue/assets/VehicleDataExtensions.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(CarRewardWindow,
            BASES(BundleWindow) FIELDS(_background, _carLabel, _otherRewardContainer, _rewardItem, _collectButton,
                                       confetti, carTime, itemTime, fanfare, encore, fanfareTime, encoreTime))

namespace {

/// Null for anything but a car of the catalogue.
const PlayableArcadeCarAsset* WonCarOf(const IShowableReward& reward) {
    const auto* base = dynamic_cast<const IBaseReward*>(&reward);
    const auto* car = base ? dynamic_cast<const RewardType::Car*>(base->Type()) : nullptr;
    return car ? VehicleCatalogue::GetCarAsset(*car) : nullptr;
}

}  // namespace

void CarRewardWindow::OnCreate() {
    // The action runs after the button's fade, by which time the window may be gone; WhileAlive
    // covers that case.
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(_collectButton,
                                                       WhileAlive(*this, [this] { ViewExtensions::Hide(this); })));
}

void CarRewardWindow::Assign(RewardBundlePointer bundle) {
    // Has to come first, since the rest reads the new bundle through Data().
    BundleWindow::Assign(std::move(bundle));
    if (!Data()) return;
    // Taken from the first car; while it is null there is nothing to present, and the views stay
    // as they were.
    const Rarity* rarity = nullptr;
    std::vector<Showable> cars, rest;
    for (const auto& reward : Data()->ProcessedRewards()) {
        if (const PlayableArcadeCarAsset* car = WonCarOf(*reward)) {
            if (cars.empty()) rarity = car->Metadata().GetRarity();
            // An offer may have painted it already.
            const std::string skin = Garage::GetLastSkin(car->ModelName());
            cars.emplace_back(reward->Info(), VehicleDataExtensions::GetIconInSkin(*car, skin));
        } else if (!Reward::IsCarReward(*reward)) {
            rest.emplace_back(reward->Info(), reward->GetIcon());
        }
    }
    if (!rarity) return;
    // Further cars go ahead of the other rewards: cars A and B with rewards C and D give A on the
    // label and B, C, D in the row. A rarity implies at least one car, so begin() + 1 is valid.
    rest.insert(rest.begin(), cars.begin() + 1, cars.end());
    Init(cars.front(), *rarity, rest);
}

void CarRewardWindow::Init(const IShowable& car, const Rarity& rarity, const std::vector<Showable>& rewards) {
    _background->SetColor(rarity.GetColor());
    _carLabel->Show(car, rarity);
    // The rarity's id doubles as the number of encores, so the lowest, 0, has none.
    encores = rarity.RarityId();

    for (WealthItem* item : std::exchange(_otherRewards, {})) DestroyNow(&item->Owner());
    _otherRewardContainer->Owner().SetActive(!rewards.empty());
    for (const Showable& reward : rewards) {
        _otherRewards.push_back(Instantiate(*_rewardItem, _otherRewardContainer.Get()));
        _otherRewards.back()->Show(reward);
    }
}

void CarRewardWindow::OnShow() {
    fanfare.Play();
    // With a fanfareTime of 2 and an encoreTime of 0.5, three encores start at 2, 2.5 and 3
    // seconds.
    for (int i = 0; i < encores; ++i) encore.Play(fanfareTime + float(i) * encoreTime);
    if (confetti) confetti->Burst();
    // Ends a run left from an earlier showing, so that two never reveal the same row.
    bringing.Stop();
    bringing = Run(BringOneByOne());
    // Reports at the start of the show; the call in OnHide then finds nothing owed.
    ReportShown();
}

Routine CarRewardWindow::BringOneByOne() {
    _collectButton->Owner().SetActive(false);
    co_await Seconds(carTime);
    // The index and size are read afresh after each wait, so a row rebuilt meanwhile leaves no
    // stale iterator. The button returns after carTime plus one itemTime per item: 1 second and
    // two items of 0.5 make 2 seconds.
    for (std::size_t i = 0; i < _otherRewards.size(); ++i) {
        _otherRewards[i]->Owner().SetActive(true);
        co_await Seconds(itemTime);
    }
    _collectButton->Owner().SetActive(true);
}

// Jumps to the state in which BringOneByOne ends, stopping it first so that no wait is left
// pending.
void CarRewardWindow::BringAll() {
    bringing.Stop();
    for (WealthItem* item : _otherRewards) item->Owner().SetActive(true);
    _collectButton->Owner().SetActive(true);
}

}  // namespace Vrumble
