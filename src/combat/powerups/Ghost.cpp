/*
 * Passes the start and the end of the powerup on to the car's GhostForm, which does the work.
 */
#include "combat/powerups/Ghost.h"

#include "combat/powerups/GhostForm.h"

namespace Vrumble {

DEFINE_TYPE(Ghost, BASES(Powerup))
static const PowerupRegistration<Ghost> ghostRegistration;

void Ghost::OnStart() {
    form = &GhostForm::Of(*Car());
    form->Enter();
}

void Ghost::OnEnd() {
    if (form) form->Leave();
}

}  // namespace Vrumble
