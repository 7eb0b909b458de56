/*
 * Hides its objects at creation, waits frame by frame for the running game, then schedules their
 * return once and switches itself off, so the delay counts from the game's start.
 */
#include "legacy/hazards/RoadBlock.h"

#include "engine/scene/SceneObject.h"
#include "engine/time/DelayedCalls.h"
#include "legacy/Controller.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(RoadBlock, BASES(Component) FIELDS(objects, time) CALLS(Activate))

void RoadBlock::OnCreate() {
    objects->SetActive(false);
}

void RoadBlock::OnFrame() {
    if (Controller::GameState() != Controller::GameStates::Game) return;
    DelayedCalls::Schedule(*this, "Activate", time);
    SetEnabled(false);  // nothing is left to watch
}

void RoadBlock::Activate() {
    objects->SetActive(true);
}

}  // namespace Vrumble::Legacy
