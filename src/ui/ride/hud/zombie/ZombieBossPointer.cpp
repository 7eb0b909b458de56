/*
 * Aims a pointer at one boss at a time and hides it when that boss crashes.
 */
#include "ui/ride/hud/zombie/ZombieBossPointer.h"

#include "ui/framework/buttons/Pointer.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(ZombieBossPointer, BASES(Component) FIELDS(pointer))

void ZombieBossPointer::SetBoss(VehicleController& boss) {
    pointer->SetTarget(&boss.GetTransform());
    crashSubscription.Clear();
    crashSubscription.Add(boss.Crashed().Subscribe([arrow = pointer, body = &boss.GetTransform()](const DamageSource&) {
        // An arrow that points elsewhere by now is left alone.
        if (arrow && arrow->Target() == body) arrow->Hide();
    }));
}

}  // namespace Vrumble
