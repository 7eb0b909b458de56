/*
 * Judges by the state of the current mission alone; the interaction passed in makes no difference.
 */
#include "world/interaction/validators/MissionCompletionValidator.h"

#include "scoring/missions/MissionController.h"

namespace Vrumble {

DEFINE_TYPE(MissionCompletionValidator, BASES(InteractionValidator))

bool MissionCompletionValidator::IsValid(const Interaction&) const {
    return MissionController::CurrentMission().IsCompleted();
}

}  // namespace Vrumble
