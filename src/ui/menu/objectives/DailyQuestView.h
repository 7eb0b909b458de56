#pragma once

#include "engine/events/Event.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "scoring/daily/DailyQuest.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;
class Progressbar;
class TextGUI;

/// One row of the daily mission: open with a swap button, done with a collect button, or collected. Its template has
/// the open look.
class DailyQuestView final : public View<DailyQuestPointer> {
    DECLARE_TYPE(DailyQuestView)
public:
    void SetFieldColor(Color value);
    void OnSwitchQuestFailure();

    Event<> SwitchQuestButtonClicked;
    /// The row has marked its quest as collected by then; the listener pays and saves.
    Event<> CollectRewardButtonClicked;

protected:
    void OnInit() override;
    void OnAssign(const DailyQuestPointer& quest) override;

private:
    void ShowReward(const IShowableReward& reward);
    void ShowDone();
    void ShowCollected();
    void OnSwitchClicked();
    void RewardCollected();

    Handle<Graphic> field;  ///< behind the icon
    Handle<SpriteImage> questIcon;
    Handle<Progressbar> progressbar;
    Handle<TextGUI> scoreText;
    Handle<TextGUI> descriptionText;
    Handle<Button> switchQuestButton;
    Handle<Graphic> switchQuestDarkImage;  ///< covers the row while the advert for a swap runs
    Handle<Graphic> background;
    Handle<Graphic> backgroundDone;
    Handle<Graphic> doneIcon;
    Handle<Button> collectRewardButton;
    Handle<SceneObject> collectButtonObj;
    Color descriprionDoneColor{1, 0.92156863f, 0.015686275f, 1};
    Handle<LabeledIcon> rewardLable;
    Handle<SpriteImage> rewardIcon;
    Handle<TextGUI> rewardInfo;
    Color normalColor = Color::White();  ///< of the reward
    Color collectedColor{0.5f, 0.5f, 0.5f, 1};
};

}  // namespace Vrumble
