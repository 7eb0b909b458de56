/*
 * Sets the drift score to zero at the start, adds `scoreThreshold` per drift, and raises the view
 * update after either.
 */
#include "ride/modes/Survival.h"

namespace Vrumble {

DEFINE_TYPE(Survival, BASES(GameMode) FIELDS(scoreThreshold))

void Survival::OnStart() {
    driftScore = 0;
    OnUpdateView().Raise();
}

void Survival::IncrementDriftScore() {
    driftScore += scoreThreshold;
    OnUpdateView().Raise();
}

}  // namespace Vrumble
