/*
 * Counts an accepted touch under a score type and gives points for it, either one without the
 * other if so set up.
 */
#include "world/interaction/listeners/ScoreTypeAccrue.h"

#include "core/names/NameAnnotation.h"
#include "engine/scene/Transform.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

DEFINE_TYPE(ScoreTypeAccrue,
            BASES(BaseListenerComponent) NAMED_FIELD(scoreEventType, ScoreTypePopup().OrNone()) FIELDS(vrumblePoints))

void ScoreTypeAccrue::OnValidationSucceed(const Interaction&) {
    using namespace ScoreSystem;
    // When the name yields no type, nothing is counted, but the points below are still given.
    if (const ScoreType* type = ScoreType::FromName(scoreEventType)) Score::Achieve(*type, 1);
    // Zero or less gives no points. They are credited at the position of this thing, not of
    // whoever touched it.
    if (vrumblePoints > 0)
        Score::GainComboAffectedVrumblePoints(Name(), vrumblePoints, GetTransform().Position(), false);
}

}  // namespace Vrumble
