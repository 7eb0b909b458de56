/*
 * Slows time and adds angular drag on activation, then takes both back after the duration or on
 * teardown. The stored drag doubles as the sign that it is active.
 */
#include "carlogic/abilities/PilotReaction.h"

#include <algorithm>
#include <utility>

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(PilotReaction, BASES(DisplayableAbility) FIELDS(data))

void PilotReaction::Activate() {
    // Activating again while active only restarts the duration; the drag must not be added twice.
    durationTimer = 0;
    if (addedDrag || !IsAtWork()) return;
    addedDrag = data.angularDragBonus;
    CarBody().SetAngularDrag(CarBody().AngularDrag() + *addedDrag);
    OnUpdateView().Raise();
}

void PilotReaction::OnFrame() {
    constexpr float Slowest = 0.05f;  // at 0 it would never end
    // At scale 0 the game is paused, and setting a scale below would end the pause.
    if (!IsAtWork() || Time::Scale() == 0) return;
    cdTimer += Time::Delta();
    if (std::exchange(wasAvailable, CheckAvailability()) != CheckAvailability()) OnUpdateView().Raise();
    if (!addedDrag) return;
    if (durationTimer >= data.duration) return End();
    Time::SetScale(std::max(data.targetTimeScale, Slowest));
    durationTimer += Time::Delta();
}

void PilotReaction::End() {
    if (!addedDrag) return;
    if (Time::Scale() != 0) Time::SetScale(1);
    // Takes off the amount that was added, even if the tuning has changed since. The body is
    // looked up directly because the controller may be gone by now.
    if (auto* body = Get<Body>()) body->SetAngularDrag(std::max(0.f, body->AngularDrag() - *addedDrag));
    addedDrag.reset();
    cdTimer = 0;
}

void PilotReaction::Teardown() {
    End();
    DisplayableAbility::Teardown();
}

}  // namespace Vrumble
