/*
 * Announces an ability to the display when it begins.
 */
#include "carlogic/abilities/DisplayableAbility.h"

#include "engine/base/FirstUse.h"

namespace Vrumble {

DEFINE_TYPE(DisplayableAbility, BASES(Ability))

Event<DisplayableAbility&>& DisplayableAbility::OnInitView() {
    static FirstUse<Event<DisplayableAbility&>> entered;
    return entered;
}

void DisplayableAbility::Entry() {
    // The view has to exist before the update, or it would miss its first one.
    OnInitView().Raise(*this);
    updateView.Raise();
}

}  // namespace Vrumble
