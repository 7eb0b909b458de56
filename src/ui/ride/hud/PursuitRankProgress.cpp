/*
 * Looks at the pursuit every two frames once a mode has started, moves the bar and celebrates each
 * new rank with a star, a sound and, if set, a powerup. When the results are shown, it stops
 * looking and hides itself.
 */
#include "ui/ride/hud/PursuitRankProgress.h"

#include "app/ride/RideState.h"
#include "combat/powerups/Powerup.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "ride/GameMode.h"
#include "ride/police/Pursuit.h"

namespace Vrumble {

DEFINE_TYPE(PursuitRankProgress, BASES(DisposableBehaviour) FIELDS(activatePowerup, progressbar, stars, newStar))

namespace {

constexpr int FramesBetweenLooks = 2;

}  // namespace

void PursuitRankProgress::OnStart() {
    // No index is as low as -1, so all stars go out.
    CreateStar(-1);
    ActualizeView();
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) {
        // A second start would otherwise leave two streams running.
        subscription.Dispose();
        subscription = Streams::EveryNthFrame(FramesBetweenLooks).Subscribe([this](std::int64_t) { ActualizeView(); });
        AddToThis(subscription);
    }));
    AddToThis(RideState::ResultsShown().Subscribe([this] {
        subscription.Dispose();
        Owner().SetActive(false);
    }));
}

void PursuitRankProgress::ActualizeView() {
    progressbar->SetValue(Pursuit::CurrentRankProgress());
    // Takes one rank for each look: a leap from 0 to 2 needs two looks and gives two powerups. A
    // falling rank takes no star away.
    if (lastRank < Pursuit::Rank()) PursuitRankIncreased();
}

void PursuitRankProgress::PursuitRankIncreased() {
    if (activatePowerup) Powerup::CreateRandomAvailable()->Activate("pursuit rank");
    newStar.Play();
    // Uses the old rank because stars count from 0: reaching rank 1 lights star 0.
    CreateStar(lastRank);
    ++lastRank;
}

void PursuitRankProgress::CreateStar(int number) {
    for (int i = 0; i < int(stars.size()); ++i)
        if (SceneObject* star = stars[std::size_t(i)]) star->SetActive(i <= number);
}

}  // namespace Vrumble
