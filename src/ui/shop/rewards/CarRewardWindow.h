#pragma once

#include <vector>

#include "core/sound/SoundActivator.h"
#include "economy/display/RewardBundle.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/events/PointerReceivers.h"
#include "ui/framework/showables/Showable.h"
#include "ui/shop/rewards/BundleWindow.h"

namespace Engine {
class Button;
class Graphic;
class Transform;
}  // namespace Engine

namespace Vrumble {

class CarRewardLabel;
class Confetti;
class IShowable;
class Rarity;
class WealthItem;

/// Celebrates a new car. What came with it follows in a row, then the button; a tap brings them all at once.
class CarRewardWindow final : public BundleWindow, public IPressReceiver {
    DECLARE_TYPE(CarRewardWindow)
public:
    void Assign(RewardBundlePointer bundle) override;
    void Init(const IShowable& car, const Rarity& rarity, const std::vector<Showable>& rewards = {});

    void OnPress(const PointerEvent&) override { BringAll(); }

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    Routine BringOneByOne();
    void BringAll();

    Handle<Graphic> _background;  ///< takes the rarity's colour
    Handle<CarRewardLabel> _carLabel;
    Handle<Transform> _otherRewardContainer;
    Handle<WealthItem> _rewardItem;  ///< inactive, for copies
    Handle<Button> _collectButton;
    Handle<Confetti> confetti;
    float carTime = 0.5f;    ///< seconds that the car has for itself
    float itemTime = 0.12f;  ///< seconds between two rewards of the row
    SoundActivator fanfare{"new_car"};
    SoundActivator encore{"combo"};  ///< follows the fanfare once for each rarity below the car's
    float fanfareTime = 1.2f;        ///< seconds until the first encore
    float encoreTime = 0.35f;        ///< seconds between two encores

    std::vector<Handle<WealthItem>> _otherRewards;
    int encores = 0;
    RoutineHandle bringing;
};

}  // namespace Vrumble
