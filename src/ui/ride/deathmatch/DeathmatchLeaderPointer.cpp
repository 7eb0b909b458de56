/*
 * Aims one arrow either at the transform of the leader's car or at a fixed position, and lets go
 * of the car when it crashes. The subscription to that crash belongs to the present leader only.
 */
#include "ui/ride/deathmatch/DeathmatchLeaderPointer.h"

#include "engine/scene/Transform.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/buttons/Pointer.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

DEFINE_TYPE(DeathmatchLeaderPointer, BASES(Component) FIELDS(pointer))

void DeathmatchLeaderPointer::SetLeader(const Deathmatching::ContestantWithCar& leader) {
    Transform* body = &leader.car->GetTransform();
    if (pointer->Target() == body) return;  // the arrow would jump at every change of the table
    // Only the name changes here; the arrow's own colour is passed back to it.
    pointer->SetArrowProperty(leader.contestant->name, pointer->Arrow()->GetColor());
    pointer->SetTarget(body);
    // The former leader's car is forgotten before the new one is listened to.
    crashSubscription.Clear();
    crashSubscription.Add(leader.car->Crashed().Subscribe([arrow = pointer, body](const DamageSource&) {
        // By the time of the crash the arrow may be gone or aim at another car, which must stay
        // its target.
        if (arrow && arrow->Target() == body) arrow->SetTarget(nullptr);
    }));
}

void DeathmatchLeaderPointer::SetLeaderProperty(const std::string& name, Color color, Vector3 position) {
    pointer->SetArrowProperty(name, color);
    pointer->SetTarget(nullptr);
    pointer->SetTarget(position);
}

}  // namespace Vrumble
