/*
 * Decides whether the ride goes on after the player's car is destroyed. OnPlayerCarDestroyed
 * stores both answers and tries the choices in order: the first crash, a revival, an offer of
 * points, and last the end. The paths meet in Revive and Cancel, which share Decide, so whichever
 * comes first settles the matter.
 */
#include "ui/ride/end/EndgameWindows.h"

#include "app/abtests/AbWrappers.h"
#include "core/settings/ResourceLoader.h"
#include "core/storage/CustomPrefs.h"
#include "economy/offers/OfferConditions.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "ride/modes/Deathmatch.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/ride/end/FirstDeathWindow.h"
#include "ui/ride/end/IncreaseVrumblePointsWindow.h"
#include "ui/ride/end/ReviveWindow.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

DEFINE_TYPE(EndgameWindows, BASES(DisposableBehaviour) FIELDS(reviveWindow, increaseVrumblePointsWindow))

namespace {

constexpr const char* DeathInDeathmatchKey = "DeathInDeathmatch";

/// The first crash in that mode is taken as the first of all.
bool IsFirstInDeathmatch() {
    return dynamic_cast<Deathmatch*>(GameMode::Current()) && !CustomPrefs::GetBool(DeathInDeathmatchKey);
}

}  // namespace

void EndgameWindows::OnStart() {
    // However the offer of points was closed, the ride ends after it.
    if (increaseVrumblePointsWindow) AddToThis(increaseVrumblePointsWindow->Hided().Subscribe([this] { Cancel(); }));
}

void EndgameWindows::OnPlayerCarDestroyed(std::function<void()> onRevive, std::function<void()> onCancel) {
    revive = std::move(onRevive);
    cancel = std::move(onCancel);
    if (IsFirstInDeathmatch() || Score::GetTotal(ScoreType::Die) == 1) return OnFirstCrash();
    // The flag is kept if already set, because a second chance from the first crash sets it
    // without the revive window knowing.
    reviveShowed |= reviveWindow->ShowedInThisGame();
    if (ReviveWindow::IsAvailable() && !reviveShowed) return reviveWindow->Init([this] { Revive(); });
    OfferPoints();
}

void EndgameWindows::OnFirstCrash() {
    if (IsFirstInDeathmatch() || AbWrappers::aftercrash_offer::ShowOffer_FirstStatsScreen()) {
        // While this is set, IncreaseVrumblePointsWindow::IsAvailable refuses its own offer.
        OfferConditions::ShouldShow_AfterCrashOffer = true;
        // From here on IsFirstInDeathmatch returns false.
        CustomPrefs::SetBool(DeathInDeathmatchKey, true);
    }
    if (AbWrappers::tutorial::EnableSecondChance) return OfferSecondChance();
    Cancel();
}

void EndgameWindows::OfferSecondChance() {
    const SceneObject* source = ResourceLoader::LoadTemplate("UI/FirstDeathWindow");
    auto* window = source ? Instantiate(*source, &GetTransform())->Get<FirstDeathWindow>() : nullptr;
    // Without the template or its component there is nothing to ask, and the ride ends at once.
    if (!window) return Cancel();
    AddToThis(window->OkClicked().Subscribe([this] { Revive(); }));
    // FirstDeathWindow raises its click before it hides, so after a click Revive has already
    // emptied both answers and the Cancel in here runs nothing.
    AddToThis(ViewExtensions::DoOnFirstHided(*window, [this, window] {
        Time::SetScale(1);
        Destroy(&window->Owner());
        Cancel();  // unless the player has chosen to go on
    }));
    // The ride stands still while the window is open; the handler above sets the scale back to 1.
    Time::SetScale(0);
    ViewExtensions::Show(window);
}

void EndgameWindows::OfferPoints() {
    IncreaseVrumblePointsWindow* window = increaseVrumblePointsWindow;
    if (!window || !window->IsAvailable(Score::CurrentGame().VrumblePoints())) return Cancel();
    ViewExtensions::Show(window);
}

void EndgameWindows::Revive() {
    reviveShowed = true;
    Decide(revive);
}
void EndgameWindows::Cancel() {
    Decide(cancel);
}

void EndgameWindows::Decide(std::function<void()> decision) {
    // Both are emptied before the call, so a callback that leads back here finds nothing to run.
    // The parameter is a copy and outlives this.
    revive = cancel = {};
    if (decision) decision();
}

}  // namespace Vrumble
