#pragma once

#include <string>
#include <vector>

#include "engine/math/Vector2.h"
#include "engine/scene/Handle.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/windows/EventableWindow.h"

namespace Engine {
class Button;
class RectTransform;
}  // namespace Engine

namespace Vrumble {

class BaseScriptableReward;
class DailyBonusSettings;
class DailyRewardItem;

/// The daily bonus as a strip of days with today in the middle: a claim button, or the time until the next bonus.
class DailyBonusWindow final : public EventableWindow {
    DECLARE_TYPE(DailyBonusWindow)
public:
    static constexpr const char* kDayKey = "day";
    static constexpr const char* kTodayKey = "today";
    static constexpr const char* kTomorrowKey = "tomorrow";

    static bool IsAvailable();

    void Init(const DailyBonusSettings& settings);
    void Reload();
    void OnClickClaim();
    void OnClickClose();
    /// Does nothing for players.
    void SetLastClaimAsYesterday();

protected:
    void OnCreate() override;

private:
    std::string CaptionOf(int index) const;

    Handle<RectTransform> contentArea;
    Handle<DailyRewardItem> itemTemplate;
    float spacing = 50;  ///< units between two days
    Handle<Button> claimButton;
    Handle<Button> closeButton;
    Handle<UI::TimerView> timerView;

    Vector2 contentOrigin;  ///< where the template has the strip
    std::vector<Handle<DailyRewardItem>> items;
    Handle<BaseScriptableReward> currentReward;
    int actualRewardIndex = 0;
};

}  // namespace Vrumble
