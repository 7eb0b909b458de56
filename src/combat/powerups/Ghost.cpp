#include "combat/powerups/Ghost.h"

#include "combat/powerups/GhostForm.h"

namespace Vrumble {

DEFINE_TYPE(Ghost, BASES(Powerup))
static const PowerupRegistration<Ghost> registration;

void Ghost::OnStart() {
    form = &GhostForm::Of(*targeter.Target());
    form->Enter();
}

void Ghost::OnEnd() {
    if (form) form->Leave();
}

}  // namespace Vrumble
