#pragma once

#include <functional>

#include "core/localization/LocalizableString.h"
#include "core/sound/SoundActivator.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"
#include "scoring/quests/QuestUserData.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class Button;
class RectTransform;
class SceneObject;
class Sprite;
class Transform;
}  // namespace Engine

namespace Vrumble {

namespace Deathmatching {
class DeathmatchRating;
}
class DeathmatchRatingStatsView;
class LabeledIcon;
class QuestProgressWindow;
class ScoreProgressItem;
class ScoreProgressWindow;
class TextGUI;
class XPBar;

/// The last window of a ride: sums it up, shows what its missions have paid, and leads on. A press anywhere skips what
/// is still being counted.
class StatsScreen final : public SimpleWindow {
    DECLARE_TYPE(StatsScreen)
public:
    enum class TransitButtonType { Menu, PlayAgain };

    /// Whether the ride's car may be driven again. Set it before `Init`.
    bool AllowRestart() const { return allowRestart; }
    void SetAllowRestart(bool value) { allowRestart = value; }
    /// Shows the cards of the current mission.
    void Init(ScoreSystem::QuestUserData& questData, bool useNextIcon);
    /// Shows the final table of a deathmatch.
    void Init(Deathmatching::DeathmatchRating& deathmatchRating);

    void PlayAgain();
    void GoHome();
    void OnTimelineButtonClicked() { OpenTimelineIfHasUnclaimed(); }
    /// The ways back and home over the timeline that was opened last.
    Transform* CurrentFakeOverlay() const;

    /// Raised before the player leaves the screen.
    Event<TransitButtonType>& TransitButtonClicked() { return transitButtonClicked; }
    Event<>& NotEnoughFuelReceived() { return notEnoughFuelReceived; }
    /// Leaving the screen waits until this has completed.
    Stream<Unit> TransitBlocker;

private:
    void InitCommon();
    void ShowMode();
    void ShowRidePrice();
    void ShowWorldRank();
    void Count();
    Stream<Unit> CountPoints();
    void SkipOnEachPress();
    void OnCounted();
    void ShowRewards();
    void OnQuestSkiped();
    void Leave(TransitButtonType type, std::function<void()> transition);
    void OpenTimelineIfHasUnclaimed();

    Handle<LabeledIcon> mode;
    Handle<DeathmatchRatingStatsView> deathmatchRatingView;
    Handle<RectTransform> scoresBesideRating;  ///< where the scores go when that table takes their place
    Handle<QuestProgressWindow> questWindow;
    Handle<TextGUI> missionName;
    Handle<LabeledIcon> missionReward;
    Handle<ScoreProgressWindow> scoreWindow;
    Handle<ScoreProgressItem> points;
    Handle<TextGUI> rankInfo;
    LocalizableString worldRank;
    Handle<XPBar> xpBar;
    Handle<Button> homeBtn;
    Handle<Button> restartBtn;
    Handle<LabeledIcon> ridePrice;  ///< on that button
    Handle<Sprite> nextRestartIcon;
    Handle<SceneObject> overlayTemplate;  ///< its first button leads back, all others home
    SoundActivator appearSound{"tasks_progress"};
    SoundActivator countSound{"count"};

    bool allowRestart = true;
    // The animations reach their windows by handles, so they may outlive the screen. Disposing one finishes it.
    Disposable questAnimation;
    Disposable counting;
    Disposable skipListener;
    Handle<Transform> currentFakeOverlay;
    Event<TransitButtonType> transitButtonClicked;
    Event<> notEnoughFuelReceived;
};

}  // namespace Vrumble
