/*
 * Fills the bar once, when it is created: the points in total, the icon of the next reward and the
 * progress. In casual mode it hides its object instead and binds nothing. From then on this code
 * changes only the alert, which is read again whenever the main window or the window around the
 * bar is shown. A click goes to the timeline by way of the main menu.
 */
#include "ui/menu/VrumblePointsRewardBar.h"

#include "app/abtests/AbWrappers.h"
#include "core/base/WhileAlive.h"
#include "economy/display/RewardPreview.h"
#include "engine/base/Format.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"
#include "ui/framework/bars/PositionalProgressBar.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/menu/MainMenuWindow.h"

namespace Vrumble {

// After the main menu, which it listens to.
DEFINE_TYPE(VrumblePointsRewardBar,
            BASES(DisposableBehaviour) FIELDS(currentVrumblePoints, rewardIcon, alert, progressBar, openTimelineButton)
                CREATION_ORDER(2))

void VrumblePointsRewardBar::OnCreate() {
    if (AbWrappers::casual_mode::UseCasuality()) return Owner().SetActive(false);

    const TimelineSettings& timeline = TimelineSettings::Current();
    currentVrumblePoints->SetText(Format("{0:0,0}", ScoreSystem::Score::Total().VrumblePoints()));
    const int level = timeline.GetCurrentLevelIndex();
    // The level is also the index of the next reward: with 10 rewards, level 10 is past the last
    // one, so there is none to show. The icon is then switched off below.
    const auto next = RewardPreview::Of(level < timeline.RewardCount() ? timeline.GetRewardAt(level) : nullptr);
    rewardIcon->SetSprite(next ? next->GetIcon() : nullptr);
    rewardIcon->SetEnabled(rewardIcon->GetSprite() != nullptr);
    progressBar->SetValue(Clamp01(timeline.GetCurrentProgressPercent()));
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(openTimelineButton,
                                                       WhileAlive(*this, &VrumblePointsRewardBar::OpenTimelineWindow)));

    // Sets the alert without waiting for a window to be shown. Should both windows below be the
    // same one, Refresh just runs twice with the same result.
    Refresh();
    // The bar's own window counts, too: the player comes back to it from the timeline.
    for (NavigableWindow* window : {NavigableWindow::Main(), GetInParents<NavigableWindow>()})
        if (window) AddToThis(window->Shown().Subscribe([this] { Refresh(); }));
}

void VrumblePointsRewardBar::Refresh() const {
    alert->SetActive(TimelineSettings::Current().HasUnclaimedRewards());
}

void VrumblePointsRewardBar::OpenTimelineWindow() const {
    // The cast gives null for a missing main window as well as for one of another type.
    if (auto* menu = dynamic_cast<MainMenuWindow*>(NavigableWindow::Main())) menu->OpenTyreTimeline();
}

}  // namespace Vrumble
