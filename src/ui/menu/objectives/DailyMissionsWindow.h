#pragma once

#include <vector>

#include "engine/events/Disposable.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "scoring/daily/DailyMission.h"
#include "ui/framework/buttons/TabButton.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/views/View.h"
#include "ui/menu/objectives/ITabView.h"

namespace Engine {
class Button;
class SceneObject;
class SpriteImage;
class Transform;
}  // namespace Engine

namespace Vrumble {

class DailyQuest;
class DailyQuestView;
class LabeledIcon;
class Progressbar;
class TextGUI;

/// The tab with the mission of the day. It also drives the change of day: at midnight, or when the menu finds the
/// mission overdue, it has the rest paid and the next mission begun.
class DailyMissionsWindow final : public View<DailyMissionPointer>, public ITabView {
    DECLARE_TYPE(DailyMissionsWindow)
public:
    TabButton* GetButton() const override { return button; }
    void SetButton(TabButton* value) override;

protected:
    void OnInit() override;
    void OnShow() override;
    void OnAssign(const DailyMissionPointer& mission) override;

private:
    void ActualizeAlert();
    void ShowMainReward();
    void CreateRows();
    void StartCountdown();
    bool TryChangeDay();
    void SwapQuest(DailyQuestView& row, int index);
    void CollectQuestReward(const DailyQuest& quest);
    void CollectMainReward();

    Handle<DailyQuestView> questViewTemplate;
    Handle<Transform> questsContainer;
    std::vector<Color> fieldColors;  ///< for one row after the other
    Handle<UI::TimerView> timer;
    Handle<LabeledIcon> rewardLable;
    Handle<SpriteImage> rewardIcon;
    Handle<TextGUI> rewardInfo;
    Handle<Progressbar> progressbar;     ///< quests done
    Color normalColor = Color::White();  ///< of the main reward
    Color collectedColor{0.5f, 0.5f, 0.5f, 1};
    Handle<Button> collectRewardButton;
    Handle<SceneObject> collectButtonObj;
    Handle<SceneObject> collectedMark;

    Handle<TabButton> button;
    DisposableSet rowListeners;
    static inline bool alreadyShown = false;  ///< in this run of the game
};

}  // namespace Vrumble
