/*
 * Turns the vrumble points of a ride into a bar and power-ups. The start of a ride subscribes to
 * score gains, each gain of that type compares the game's total with the next level, and the
 * results screen hides the owner and ends the counting.
 */
#include "ui/ride/hud/VrumblePointsProgress.h"

#include "app/ride/RideState.h"
#include "combat/powerups/Powerup.h"
#include "engine/scene/SceneObject.h"
#include "ride/GameMode.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

DEFINE_TYPE(VrumblePointsProgress, BASES(DisposableBehaviour) FIELDS(progressbar))

void VrumblePointsProgress::OnCreate() {
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) {
        subscription.Dispose();  // a ride that starts anew must not count twice
        subscription = Score::OnIncreasedAtPosition().Subscribe([this](Vector3, const ScoreType& type, std::uint32_t) {
            if (type == ScoreType::VrumblePoints) OnGainVrumblePoints();
        });
        AddToThis(subscription);
    }));
    AddToThis(RideState::ResultsShown().Subscribe([this] {
        Owner().SetActive(false);
        subscription.Dispose();
    }));
}

void VrumblePointsProgress::OnGainVrumblePoints() {
    const auto points = float(Score::CurrentGame().VrumblePoints());
    // The first level is 200 * 1.618 = 323.6 points, the second 523.6. Levelling up first gives
    // the bar its new maximum, and works without a bar too.
    if (NextLevel() <= points) LevelUp();
    if (!progressbar) return;
    progressbar->SetMaxValue(NextLevel());
    progressbar->SetValue(points);
}

void VrumblePointsProgress::LevelUp() {
    currentLevel = NextLevel();
    Powerup::CreateRandomAvailable()->Activate("vrumble point level");
}

}  // namespace Vrumble
