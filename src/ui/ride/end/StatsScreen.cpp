/*
 * Runs the results window at the end of a ride. Each Init overload fills in its own part, quests
 * or the deathmatch table, and hands over to InitCommon, which wires the buttons, starts counting
 * the scores and pays what is due. OnCounted follows either when the counting completes or when a
 * press cuts it short, and brings up the buttons. The counting handle is the shared state: the
 * skip handler and OnQuestSkiped both ask it whether counting is over. Both ways out go through
 * Leave, which announces the choice and then waits for TransitBlocker.
 */
#include "ui/ride/end/StatsScreen.h"

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "core/base/WhileAlive.h"
#include "core/commands/GlobalCommands.h"
#include "core/logs/Log.h"
#include "economy/display/RewardPreview.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ClickPause.h"
#include "ride/GameMode.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionRewards.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/FreshWindows.h"
#include "ui/framework/windows/LOG_UIEVENT.h"
#include "ui/missions/MissionWindow.h"
#include "ui/missions/QuestProgressWindow.h"
#include "ui/ride/deathmatch/DeathmatchRatingView.h"
#include "ui/ride/end/ScoreProgressItem.h"
#include "ui/ride/end/ScoreProgressWindow.h"
#include "ui/widgets/XPBar.h"
#include "ui/widgets/timeline/TimelineWindow.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

DEFINE_TYPE(StatsScreen,
            BASES(SimpleWindow) FIELDS(mode, deathmatchRatingView, scoresBesideRating, questWindow, missionName,
                                       missionReward, scoreWindow, points, rankInfo, worldRank, xpBar, homeBtn,
                                       restartBtn, ridePrice, nextRestartIcon, overlayTemplate, appearSound, countSound)
                CALLS(PlayAgain, GoHome, OnTimelineButtonClicked))

void StatsScreen::Init(ScoreSystem::QuestUserData& questData, bool useNextIcon) {
    // The icon sits in the button's first child, so that child has to exist; one without a
    // SpriteImage keeps its look.
    if (SpriteImage* sign = restartBtn->GetTransform().Children().front()->Get<SpriteImage>(); sign && useNextIcon)
        sign->SetSprite(nextRestartIcon);

    const Mission& mission = MissionController::CurrentMission();
    skipListener = questWindow->QuestSkiped.Subscribe(WhileAlive(*this, &StatsScreen::OnQuestSkiped));
    questWindow->Init(mission.Quests);
    ViewExtensions::Show(questWindow.Get());
    missionName->SetText(MissionWindow::NameOf(mission));
    if (mission.ShowableReward()) missionReward->Show(*RewardPreview::Of(mission.ShowableReward()));
    questData.Actualize();
    questAnimation = questWindow->AnimShowCards().Subscribe();
    InitCommon();
}

void StatsScreen::Init(Deathmatching::DeathmatchRating& deathmatchRating) {
    deathmatchRatingView->Show(deathmatchRating.GameOverStats());
    // The scores take over the placeholder's position and size before InitCommon starts to animate
    // them.
    RectTransform& scores = *RectTransform::From(&scoreWindow->GetTransform());
    scores.SetAnchoredPosition(scoresBesideRating->AnchoredPosition());
    scores.SetSizeDelta(scoresBesideRating->SizeDelta());
    InitCommon();
}

void StatsScreen::InitCommon() {
    xpBar->Refresh();
    AddToThis(xpBar->AddClicked(WhileAlive(*this, &StatsScreen::OnTimelineButtonClicked)));
    // Hidden until OnCounted, so the player can't leave by these buttons while the scores are
    // still counting.
    homeBtn->Owner().SetActive(false);
    restartBtn->Owner().SetActive(false);
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(restartBtn, WhileAlive(*this, &StatsScreen::PlayAgain)));
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(homeBtn, WhileAlive(*this, &StatsScreen::GoHome)));

    scoreWindow->Init(Score::CurrentGame());
    ShowMode();
    ShowRidePrice();
    ShowWorldRank();
    Count();
    SkipOnEachPress();
    appearSound.Play();
    // Paid whether or not the player waits for the animations; ShowRewards only displays it later.
    MissionRewards::PayDue();
}

void StatsScreen::ShowMode() {
    const GameMode* played = GameMode::Current();
    mode->Owner().SetActive(played);
    if (played) mode->Show(played->Info().Icon(), played->Info().Name());
}

void StatsScreen::ShowRidePrice() {
    ridePrice->Owner().SetActive(!Fuel::IsEndlessMode());
    ridePrice->Show(WealthType::Stuff::Fuel.GetIcon(), std::to_string(Wealth::Total().GetFuel().RideCost()));
}

/// The rank comes with the answer to the ride's upload, which may be late, or never come.
void StatsScreen::ShowWorldRank() {
    // A negative rank stands for one that isn't known yet and is held back. Rank 12 ends the text
    // with "#12".
    const auto isKnown = [](std::int32_t rank) { return rank >= 0; };
    AddToThis(Streams::Changes<std::int32_t>(&Score::WorldRank).Where(isKnown).Subscribe([this](std::int32_t rank) {
        rankInfo->SetText(Format("{0}: #{1}", worldRank.CurrentTranslation(), rank));
    }));
}

void StatsScreen::Count() {
    questAnimation.Dispose();
    // Only completion counts here, and it takes both animations, so the shorter one doesn't bring
    // up the buttons.
    counting = Streams::WhenAll({scoreWindow->AnimatedShowScore(), CountPoints()})
                   .Subscribe({.next = {}, .failed = {}, .completed = WhileAlive(*this, &StatsScreen::OnCounted)});
}

// Fills the points and plays a tick along the way, at most one per 0.05 s. A tick at 2.00 s sets
// nextTick to 2.05, so steps at 2.02 and 2.04 stay silent and one at 2.06 sounds again. nextTick
// lives in the lambda, so every count starts afresh.
Stream<Unit> StatsScreen::CountPoints() {
    constexpr double SecondsBetweenTicks = 0.05;
    points->SetData({&ScoreType::VrumblePoints, Score::CurrentGame().VrumblePoints()});
    return points->AnimatedFill().Map([self = Handle<StatsScreen>(this), nextTick = 0.0](Unit) mutable {
        if (!self || Time::Now() < nextTick) return Unit();
        nextTick = Time::Now() + SecondsBetweenTicks;
        self->countSound.Play();
        return Unit();
    });
}

/// A finger that is still down from the last screen isn't a press, and one that still steers doesn't mean the results.
void StatsScreen::SkipOnEachPress() {
    const auto hasInput = [] { return Input::AnyIsDown() || !Input::Touches().empty(); };
    AddToThis(Streams::EveryFrame().Subscribe([this, hasInput, hadInput = hasInput()](Unit) mutable {
        const bool isDown = hasInput();
        // The exchange stores the new state before any return, so a press that is turned down
        // below is used up, and skipping then takes a release and a new press. The states up,
        // down, down, up, down make two presses, in the second and the fifth frame.
        if (std::exchange(hadInput, isDown) || !isDown) return;
        if (counting.IsDisposed() || ClickPause::Holds(GetTransform())) return;
        // Disposed first, so that later presses find the counting over and return above.
        counting.Dispose();
        OnCounted();
    }));
}

void StatsScreen::OnCounted() {
    homeBtn->Owner().SetActive(true);
    restartBtn->Owner().SetActive(allowRestart);
    FreshWindows::Renew(*homeBtn);
    FreshWindows::Renew(*restartBtn);
    ShowRewards();
}

void StatsScreen::ShowRewards() {
    AddToThis(Streams::AfterFrames(3).Subscribe([](Unit) { MissionRewards::ShowPaid(); }));
}

// Puts the next mission's cards on the open screen. The listener goes first, so one screen answers
// one skip. While the scores are still counting, OnCounted will show the rewards; after that it
// has already run, so they are shown from here.
void StatsScreen::OnQuestSkiped() {
    skipListener.Dispose();
    MissionController::SkipMission();
    questWindow->Init(MissionController::CurrentMission().Quests);
    questWindow->ShowCards();
    MissionRewards::PayDue();
    if (counting.IsDisposed()) ShowRewards();
}

// ---- The ways on

void StatsScreen::Leave(TransitButtonType type, std::function<void()> transition) {
    // Raised before TransitBlocker is read, so a listener can still put a stream there that delays
    // this very transition. The values of that stream are ignored; its completion runs the
    // transition.
    transitButtonClicked.Raise(type);
    AddToThis(TransitBlocker.Subscribe({.next = {}, .failed = {}, .completed = std::move(transition)}));
}

void StatsScreen::PlayAgain() {
    Leave(TransitButtonType::PlayAgain, [this] {
        // Checked after the blocker has completed, so fuel gained or spent in the meantime counts.
        // Without enough of it only the event goes out, and the ride isn't restarted.
        if (Wealth::Total().GetFuel().IsEnoughToRide()) return GlobalCommands::RestartLevel().Execute();
        notEnoughFuelReceived.Raise();
        Log::Console("NotEnoughFuelReceived");
    });
}

void StatsScreen::GoHome() {
    Leave(TransitButtonType::Menu, [this] {
        LOG_UIEVENT::CLICK("MainMenu", WindowName());
        GlobalCommands::LoadHomeLevel().Execute();
    });
}

Transform* StatsScreen::CurrentFakeOverlay() const {
    return currentFakeOverlay;
}

/// A ride's scene has no navigation, so the timeline gets its ways back and home from here.
void StatsScreen::OpenTimelineIfHasUnclaimed() {
    using TutorialSystem::Tutorial;
    // Up to and including the Timeline step, the window opens only for a reward to claim; past
    // that step it opens either way.
    if (Tutorial::CurrentStep() <= Tutorial::Step::Timeline && !TimelineSettings::Current().HasUnclaimedRewards())
        return;
    TimelineWindow* timeline = LoadAndCreate<TimelineWindow>(GetTransform());
    if (!timeline) return;
    constexpr int AboveTheResults = 10;
    if (Canvas* canvas = timeline->GetCanvas()) canvas->SetOrder(AboveTheResults);
    timeline->Show();

    // A child of the timeline, so it goes when that window is destroyed.
    const SceneObject& overlay = *Instantiate(*overlayTemplate, &timeline->GetTransform());
    currentFakeOverlay = &overlay.GetTransform();
    const std::vector<Button*> buttons = overlay.GetAllInChildren<Button>();
    const auto goBack = [this, timeline] {
        timeline->CloseAndDestroy();
        xpBar->Refresh();
    };
    NavigationOverlay::CloseByBackKey(*timeline, goBack);
    for (Button* button : buttons) {
        const auto goHome = [] { GlobalCommands::LoadHomeLevel().Execute(); };
        // The subscriptions belong to the timeline and not to this screen, as its buttons raise
        // them. front() is read inside the loop, so an overlay without buttons never gets there.
        timeline->AddToThis(button == buttons.front() ? button->Clicked().Add(goBack) : button->Clicked().Add(goHome));
    }
}

}  // namespace Vrumble
