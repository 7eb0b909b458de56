/*
 * Turns the player's car entering a trigger into an event; other colliders raise nothing, and each
 * new entry raises it again.
 */
#include "world/course/Checkpoint.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble {

DEFINE_TYPE(Checkpoint, BASES(Component) FIELDS(trigger))

void Checkpoint::OnCreate() {
    if (!trigger) return Destroy(&Owner());
    trigger->SetTrigger(true);
}

void Checkpoint::OnTriggerEnter(Collider& other) {
    if (CarExtensions::IsPlayer(other)) passed.Raise();
}

}  // namespace Vrumble
