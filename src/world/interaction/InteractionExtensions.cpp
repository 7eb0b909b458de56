/*
 * Works out from an interaction who set it off and whether the place is in view. The questions
 * about cars and players both start from GetActivatorBody, so they judge the body that the
 * collider belongs to and not the collider itself.
 */
#include "world/interaction/InteractionExtensions.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble::InteractionExtensions {

bool IsVisible(const Interaction& interaction) {
    const InteractionEntry& entry = interaction.entry;
    // A collision that lists no contacts is judged by the interactor, as a trigger touch is. The
    // collision is gone after the notice, so ask while the touch is still being handled.
    if (entry.IsCollision() && !entry.collision->contacts.empty())
        return PhysicsExtensions::IsInCameraViewport(entry.collision->contacts.front().point, 0);
    // An interactor that is gone counts as not visible.
    return entry.interactor && PhysicsExtensions::IsInCameraViewport(entry.interactor->GetTransform(), 0);
}

Body* GetActivatorBody(const Interaction& interaction) {
    const Collider* interactor = interaction.entry.interactor;
    return interactor ? interactor->GetBody() : nullptr;
}

VehicleController* GetActivatorCar(const Interaction& interaction) {
    return CarExtensions::GetCar(GetActivatorBody(interaction));
}

bool IsActivatorPlayer(const Interaction& interaction) {
    return CarExtensions::IsPlayer(GetActivatorBody(interaction));
}

}  // namespace Vrumble::InteractionExtensions
