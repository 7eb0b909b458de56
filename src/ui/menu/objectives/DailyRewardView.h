#pragma once

#include "app/adverts/ShowResult.h"
#include "core/localization/LocalizableString.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/pipeline/Reward.h"
#include "engine/events/Event.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "ui/framework/lists/ItemView.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class BaseScriptableReward;
class ShowState;
class TextGUI;

/// One day of the calendar. Days are counted from 0.
struct DailyRewardData {
    int DayNumber = 0;
    int CurrentDayNumber = 0;  ///< the next one to be claimed
    Handle<BaseScriptableReward> Reward;

    bool IsCurrent() const { return DayNumber == CurrentDayNumber; }
    bool IsCollected() const { return DayNumber < CurrentDayNumber; }
    /// True as long as the day hasn't come.
    bool IsNotAchieve() const;
};

/// Shows a day of the calendar. Today's has a collect button, and an offer to double the reward for an advert.
class DailyRewardView final : public View<DailyRewardData>, public IAdsResultListener {
    DECLARE_TYPE(DailyRewardView)
public:
    void HandleResult(ShowResult result) override;
    /// Raised with the reward's multiplier, when the view has taken its collected look.
    Event<int> CollectButtonClicked;

protected:
    void OnInit() override;
    void OnAssign(const DailyRewardData& day) override;

private:
    void ShowState(ClaimableState state);
    void ShowReward();
    void Collect(int multiplier);

    // The background of a collected day, of today and of a day to come.
    Color passed = Color::White();
    Color selcted = Color::White();
    Color normal = Color::White();
    Handle<Graphic> background;
    Handle<Graphic> glow;
    Handle<TextGUI> dayNumber;
    LocalizableString dayString;
    Handle<SpriteImage> rewardIcon;
    Handle<TextGUI> rewardInfo;
    Handle<SceneObject> collectedCheck;
    Handle<Button> collectButton;
    bool allowExtraReward = true;
    Handle<SceneObject> extraRewardBlock;
    Handle<Button> watchAdsButton;  ///< inside that block
};

}  // namespace Vrumble
