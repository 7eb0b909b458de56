/*
 * Adds a reload bar and objects for the ready state to the ability button. The ready objects
 * change with the ability's update event, while the bar is refreshed each frame from the current
 * state.
 */
#include "ui/ride/abilities/ReloadableAbilityView.h"

#include "carlogic/abilities/ReloadableAbility.h"
#include "core/effects/ReloadableState.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

DEFINE_TYPE(ReloadableAbilityView, BASES(ButtonedAbilityView) FIELDS(progressbar, readyStateObjects))

ReloadableAbility* ReloadableAbilityView::Reloadable() const {
    return dynamic_cast<ReloadableAbility*>(ability.Get());
}

void ReloadableAbilityView::Entry() {
    // The view itself is the subscriber, and Own ties the subscription to it.
    Own(Reloadable()->Subscribe(*this));
    ButtonedAbilityView::Entry();
}

void ReloadableAbilityView::UpdateView() {
    ButtonedAbilityView::UpdateView();
    for (SceneObject* object : readyStateObjects)
        if (object) object->SetActive(Reloadable()->IsIn(ReloadableState::Kind::Ready));
}

void ReloadableAbilityView::OnFrame() {
    // Frames may come while there is no ability or no state, so both are tested before the bar is
    // touched.
    const ReloadableState* state = Reloadable() ? Reloadable()->CurrentState() : nullptr;
    // An active state reports through Progress, every other kind through GetProgress.
    if (state)
        ShowProgress(state->GetKind() == ReloadableState::Kind::Active ? state->Progress() : state->GetProgress());
}

void ReloadableAbilityView::ShowProgress(float fraction) const {
    if (progressbar) progressbar->SetFraction(fraction);
}

}  // namespace Vrumble
