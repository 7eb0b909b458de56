/*
 * Draws the player's level, the points within it and the reward at its end, from the total score
 * and the current timeline settings. An unclaimed reward takes precedence: the bar then stays on
 * the level already filled until the reward is taken.
 */
#include "ui/widgets/XPBar.h"

#include <algorithm>
#include <cstdint>
#include <string>

#include "app/abtests/AbWrappers.h"
#include "core/values/FloatSpan.h"
#include "economy/display/RewardPreview.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"
#include "ui/framework/bars/ProgressbarWithText.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(XPBar, BASES(MenuButton) FIELDS(progressbar, nextReward, useAnimation) CALLS(Refresh))

void XPBar::OnCreate() {
    MenuButton::OnCreate();
    const bool isAllowed = AbWrappers::casual_mode::AllowTimeLine();
    SetEnabled(isAllowed);
    SetActive(isAllowed);
}

void XPBar::Refresh() {
    // OnCreate has switched the bar off for players without the timeline, so there is nothing to
    // draw.
    if (!Owner().IsActiveSelf()) return;

    const TimelineSettings& timeline = TimelineSettings::Current();
    const std::int64_t points = ScoreSystem::Score::Total().VrumblePoints();
    FloatSpan bounds;
    const float level = timeline.LevelOf(points, bounds);
    // Beyond the last threshold the fraction is 1: that is a full bar, not another level with a reward.
    const int reached = std::min(int(level), timeline.GetLevelIndex(points));
    const bool isUnclaimed = Wealth::Total().HasUnclaimedRewardSince(reached);
    if (isUnclaimed) bounds = timeline.GetProgressBounds(reached - 1);

    // Points are counted from the start of the level: with bounds of 100 to 300, 150 points read
    // "50 / 200", while an unclaimed level reads "200 / 200".
    const float earned = isUnclaimed ? bounds.Duration() : bounds.Clamp(float(points)) - bounds.Min();
    progressbar->SetValue(isUnclaimed ? 1 : level - float(reached));
    progressbar->SetText(Format("{0:N0} / {1:N0}", earned, bounds.Duration()));
    Title()->SetText(std::to_string(timeline.GetCurrentLevelIndex()));
    SetAlert(isUnclaimed);

    if (!nextReward) return;
    // The icon belongs to the same level as the bar: the filled one while its reward waits, else
    // the one in progress.
    const auto reward = RewardPreview::Of(timeline.GetRewardAt(isUnclaimed ? reached - 1 : reached));
    nextReward->Show(reward ? reward->GetIcon() : nullptr, "");
}

}  // namespace Vrumble
