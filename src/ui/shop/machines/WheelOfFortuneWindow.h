#pragma once

#include <cstdint>
#include <vector>

#include "core/sound/SoundActivator.h"
#include "economy/rewards/IReward.h"
#include "economy/shop/FortuneWheelSettings.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "ui/framework/navigation/LevelLockedWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class Button;
class CanvasGroup;
class SceneObject;
class Transform;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;
class MenuButtonBase;
class MoneyPrice;
class PriceIcon;

/// The wheel of fortune: one spin a day for an advert, and any number for gold, which pay twice. The prize is drawn,
/// gained and saved at the press; the spin only shows it.
class WheelOfFortuneWindow final : public LevelLockedWindow {
    DECLARE_TYPE(WheelOfFortuneWindow)
public:
    /// How many times a spin for gold pays its sector.
    static constexpr int PaidSpinMultiplier = 2;

    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

    MoneyPrice SpinPrice() const;
    std::size_t SectorCount() const { return items.size(); }

    /// Does nothing during a spin.
    void OnSpinCkicked();
    bool IsSpinning() const { return isSpinning; }

protected:
    void OnStart() override;
    void OnShow() override;
    void ActualizeButton(MenuButtonBase& button) override;

private:
    static bool IsSpinFree();
    void RefreshView();
    void SpinForAdvert();
    void SpinForGold();
    void Spin(int multiplier);
    void SetSpinning(bool value);
    Routine Animate(float targetAngle, ShowableRewardList prize);
    Routine FadeLights(bool toRunning);
    /// Turns by degrees, clockwise.
    void TurnArrow(float angle);

    std::int32_t spinGoldPrice = 25;
    Handle<Button> spinButton;
    Handle<PriceIcon> spinPriceLabel;
    Handle<SceneObject> freePrice;
    Handle<SceneObject> x2Text;
    Handle<SceneObject> normalButtonState;
    Handle<SceneObject> presedButtonState;
    std::vector<Handle<LabeledIcon>> items;  ///< clockwise, from where the arrow rests
    Handle<Transform> arrow;
    float animationTime = 3;  ///< seconds
    int circleCount = 2;      ///< whole turns before it stops
    Handle<CanvasGroup> wheelLights;
    Handle<CanvasGroup> wheelLightsAnim;  ///< run round with the arrow
    float lightsAngleStep = 30;           ///< degrees from one lamp to the next
    SoundActivator tickSound{"tick"};
    SoundActivator stopSound{"star"};

    std::vector<FortuneWheelSettings::WeightedScriptableReward> weightedRewards;
    bool isSpinning = false;
};

}  // namespace Vrumble
