/*
 * Ties a view's life to one ability: it redraws on the ability's update event and destroys its own
 * object when the ability disables its view.
 */
#include "ui/ride/abilities/AbilityView.h"

#include "core/logs/Log.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(AbilityView, BASES(Component))
DEFINE_TYPE(DummyAbilityView, BASES(AbilityView) FIELDS(infoView))

void AbilityView::Init(DisplayableAbility& value) {
    // Set before the check and Entry, since overrides of both may read it.
    ability = &value;
    if (!IsAbilityValid()) {
        Log::Shout("Invalid ability!");
        return Destroy(&Owner());
    }
    Own(value.OnUpdateView().Subscribe([this] { UpdateView(); }));
    Own(value.ViewDisabled().Subscribe([this] { Destroy(&Owner()); }));
    Entry();
}

void DummyAbilityView::UpdateView() {
    infoView->SetText(ability->GetStringedView());
}

}  // namespace Vrumble
