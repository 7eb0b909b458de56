/*
 * Defines the reflected types of both event components, whose behaviour sits in their headers.
 */
#include "engine/physics/CollisionEvents.h"
#include "engine/physics/TriggerEvents.h"

namespace Engine {

DEFINE_TYPE(CollisionEvents, BASES(Component))
DEFINE_TYPE(TriggerEvents, BASES(Component))

}  // namespace Engine
