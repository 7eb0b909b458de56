/*
 * Runs a wheel whose result is settled before it turns. OnSpinCkicked takes the advert or the gold
 * path, and both lead to Spin, which draws a sector, gains its reward and starts the routines that
 * move the arrow and fade the lights. Animate carries the processed prize through the turn and
 * shows it at the end. isSpinning blocks further presses until then. Sector i of weightedRewards
 * is drawn by items[i], so the two lists have to keep the same order.
 */
#include "ui/shop/machines/WheelOfFortuneWindow.h"

#include <cmath>
#include <memory>
#include <utility>

#include "app/adverts/Ads.h"
#include "app/adverts/ShowResult.h"
#include "app/analytics/EventParams.h"
#include "app/profile/PlayedDay.h"
#include "app/profile/Profile.h"
#include "core/base/WhileAlive.h"
#include "core/storage/SaveBatch.h"
#include "core/values/WeightedExtensions.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardPreview.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/kinds/WealthType.h"
#include "economy/pipeline/Reward.h"
#include "economy/prices/MoneyPrice.h"
#include "economy/prices/PurchaseResult.h"
#include "economy/rewards/IBaseReward.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/base/Format.h"
#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/MenuButtonBase.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/shop/hub/ShoppingProvider.h"

namespace Vrumble {

DEFINE_TYPE(WheelOfFortuneWindow,
            BASES(LevelLockedWindow)
                FIELDS(comingSoonOptions, spinGoldPrice, spinButton, spinPriceLabel, freePrice, x2Text,
                       normalButtonState, presedButtonState, items, arrow, animationTime, circleCount, wheelLights,
                       wheelLightsAnim, lightsAngleStep, tickSound, stopSound))

namespace {

constexpr float WheelLightsFadeTime = 0.5f;  // seconds
constexpr float WheelResultTime = 1;         // seconds for which the arrow rests on the prize

}  // namespace

MoneyPrice WheelOfFortuneWindow::SpinPrice() const {
    return {&WealthType::Money::Gold, spinGoldPrice};
}

void WheelOfFortuneWindow::OnStart() {
    const MoneyPrice price = SpinPrice();
    spinPriceLabel->ShowInfo(&price);
    AddToThis(spinButton->Clicked().Add([this] { OnSpinCkicked(); }));
    // Asks for as many rewards as there are icons, because RefreshView indexes items by the
    // position in this list. It has to come before the first RefreshView, which fills the icons
    // from it.
    weightedRewards = FortuneWheelSettings::Current().GetWeightedRewards(items.size());
    // A new day can bring the free spin back while the window is open.
    AddToThis(PlayedDay::Began().Subscribe([this] { RefreshView(); }));
    RefreshView();
}

void WheelOfFortuneWindow::OnShow() {
    RefreshView();
}

void WheelOfFortuneWindow::ActualizeButton(MenuButtonBase& button) {
    button.SetAlert(Profile::Session().HasFreeWheelSpin());
}

bool WheelOfFortuneWindow::IsSpinFree() {
    // Both are needed: with a free spin left but no advert ready, the button sells a spin for
    // gold.
    return Profile::Session().HasFreeWheelSpin() && Ads::IsRewardedAdReady();
}

void WheelOfFortuneWindow::RefreshView() {
    const bool isFree = IsSpinFree();
    freePrice->SetActive(isFree);
    x2Text->SetActive(!isFree);
    spinPriceLabel->Owner().SetActive(!isFree);
    if (AssotiatedButton() && IsAvailable()) AssotiatedButton()->SetAlert(isFree);
    for (std::size_t i = 0; i < weightedRewards.size(); ++i) {
        const auto reward =
            RewardPreview::Of(std::dynamic_pointer_cast<IShowableReward>(weightedRewards[i].GetReward()));
        // A null preview fails this cast too, so Info() is never called on null; such a sector
        // gets no icon and an empty text.
        const bool isCounted = std::dynamic_pointer_cast<ICountableReward>(reward) != nullptr;
        items[i]->Show(reward ? reward->GetIcon() : nullptr, isCounted ? reward->Info() : "");
    }
}

void WheelOfFortuneWindow::OnSpinCkicked() {
    if (isSpinning || weightedRewards.empty()) return;
    const SaveBatch batch;
    IsSpinFree() ? SpinForAdvert() : SpinForGold();
}

void WheelOfFortuneWindow::SpinForAdvert() {
    // The free spin is spent before the advert starts, whatever its result. Finished leads to a
    // single prize; with another result the view is refreshed and offers the next spin on its
    // current terms.
    Profile::Session().TrySpendFreeWheelSpin();
    Profile::OnChanged();
    const auto onResult = [this](ShowResult result) { result == ShowResult::Finished ? Spin(1) : RefreshView(); };
    Ads::ShowRewarded_WheelOfFortune(WhileAlive(*this, onResult), "wheel of fortune");
}

void WheelOfFortuneWindow::SpinForGold() {
    MoneyPrice price = SpinPrice();
    // The callback uses the local price by reference, so it has to run before Pay returns.
    price.Pay([&](const PurchaseResult& result) {
        if (result.IsSuccess()) {
            Spin(PaidSpinMultiplier);
            price.CreateAnalytics().PurchasedProduct("Wheel", "Spin", 1).Log();
        } else if (result.IsInsufficientFunds()) {
            Hide();
            ShoppingProvider::OnNotEnoughMoney(price);
        } else {
            Console::Error(Format("Unexpected result. code {0}", int(result.Code())));
        }
    });
}

void WheelOfFortuneWindow::Spin(int multiplier) {
    const int index = GetRandomIndex(weightedRewards);
    // The list holds the drawn reward as many times as the multiplier says, so a spin for gold
    // gains it twice. The gain happens here, before the first frame of the turn; leaving during
    // the animation can't change the result.
    ShowableRewardList prize = Reward::ProcessAndGain(RewardList(multiplier, Lend<IReward>(weightedRewards[index])));
    SetSpinning(true);
    Run(FadeLights(true));
    // The angle is that of the sector's centre, counted from the resting place of the arrow. With
    // 8 sectors, index 3 gives 360 / 8 * 3 = 135 degrees.
    Run(Animate(360.f / float(items.size()) * float(index), std::move(prize)));
}

void WheelOfFortuneWindow::SetSpinning(bool value) {
    isSpinning = value;
    normalButtonState->SetActive(!value);
    presedButtonState->SetActive(value);
    ApplyOptions(value ? OverlayOptions::None : GetOverlayOptions());
}

// The prize is taken by value, so it lives in the coroutine's own frame across the waits.
Routine WheelOfFortuneWindow::Animate(float targetAngle, ShowableRewardList prize) {
    // The speed is constant and covers the whole turns as well. For a target of 135 degrees, 2
    // turns and 3 seconds it is (135 + 720) / 3 = 285 degrees a second.
    const float speed = (targetAngle + float(circleCount) * 360) / animationTime;
    long sector = 0;
    for (float elapsed = 0; elapsed <= animationTime; elapsed += Time::Delta()) {
        TurnArrow(elapsed * speed);
        // Rounding moves the tick to the border between two sectors: with 8 of them, 45 degrees
        // wide, the first sounds at 22.5 degrees. A long frame that crosses several borders ticks
        // once.
        const long reached = std::lround(elapsed * speed * float(items.size()) / 360);
        if (std::exchange(sector, reached) != reached) tickSound.Play();
        co_await NextFrame();
    }
    // The last frame of the loop may fall short of the end, so the arrow is set exactly on the
    // sector. The whole turns can be left out, as they don't change where it points.
    TurnArrow(targetAngle);
    stopSound.Play();
    Run(FadeLights(false));
    co_await Seconds(WheelResultTime);

    RefreshView();
    TurnArrow(0);
    SetSpinning(false);
    // The reward was processed in Spin, so this only shows it. The button and the overlay are
    // restored first.
    if (!prize.empty())
        RewardProcessingHelper::ShowRewards_AlreadyProcessed(prize, WindowName(), RewardGainPolicy::Manually);
}

void WheelOfFortuneWindow::TurnArrow(float angle) {
    arrow->SetLocalRotation(Quaternion::Euler(0, 0, -angle));
    // The lights jump from lamp to lamp instead of gliding: with a step of 30, an angle of 50
    // gives -50 / 30, rounded to -2, and so -60 degrees. The step must not be zero.
    wheelLightsAnim->GetTransform().SetLocalRotation(
        Quaternion::Euler(0, 0, lightsAngleStep * std::nearbyint(-angle / lightsAngleStep)));
}

Routine WheelOfFortuneWindow::FadeLights(bool toRunning) {
    // The alphas are set before the check, so the fade ends on exactly 0 and 1. The two fades of a
    // spin stay apart as long as animationTime is longer than WheelLightsFadeTime; otherwise both
    // would write the same alphas at once.
    for (float elapsed = 0;; elapsed += Time::Delta()) {
        const float part = Clamp01(elapsed / WheelLightsFadeTime);
        wheelLightsAnim->SetAlpha(toRunning ? part : 1 - part);
        wheelLights->SetAlpha(toRunning ? 1 - part : part);
        if (part >= 1) break;
        co_await NextFrame();
    }
}

}  // namespace Vrumble
