#pragma once

#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "ui/framework/buttons/TabButton.h"
#include "ui/framework/views/View.h"
#include "ui/menu/objectives/ITabView.h"

namespace Engine {
class Transform;
}

namespace Vrumble {

class BaseScriptableReward;
class DailyRewardView;
class DailyRewardViewCollection;

/// The tab with the calendar of presents: one can be claimed each day. It is built anew for each day.
class DailyRewardWindow final : public View<>, public ITabView {
    DECLARE_TYPE(DailyRewardWindow)
public:
    static constexpr std::size_t DayInWeek = 7;

    TabButton* GetButton() const override { return button; }
    void SetButton(TabButton* value) override;
    /// Claims today's reward.
    void OnCollectButtonClicked(int rewardMultiplier);

protected:
    void OnInit() override;

private:
    void BuildCalendar();
    void ActualizeAlert() const;

    Handle<DailyRewardViewCollection> sixBlockTemplate;
    Handle<DailyRewardView> seventhViewTemplate;
    Handle<Transform> container;

    Handle<BaseScriptableReward> currentReward;
    Handle<TabButton> button;
    DisposableSet dayListeners;
};

}  // namespace Vrumble
