/*
 * Builds a view for each ability that announces itself, and keeps one at a time. The new view
 * becomes a child of this object and gets its ability through Init.
 */
#include "ui/ride/abilities/AbilityViewService.h"

#include "carlogic/abilities/DisplayableAbility.h"
#include "carlogic/abilities/ReloadableAbility.h"
#include "core/settings/ResourceLoader.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "ui/ride/abilities/AbilityView.h"

namespace Vrumble {

DEFINE_TYPE(AbilityViewService, BASES(Component))

void AbilityViewService::OnCreate() {
    Own(DisplayableAbility::OnInitView().Subscribe([this](DisplayableAbility& ability) { InitView(ability); }));
}

void AbilityViewService::InitView(DisplayableAbility& ability) {
    // The type name picks the template: an ability named "Foo" looks for "Ability GUI/Foo". If
    // that is absent, the fallback depends on whether the ability is a ReloadableAbility.
    const auto* source = ResourceLoader::LoadTemplate<AbilityView>(FOLDER_NAME + ability.TypeName());
    if (!source)
        source = ResourceLoader::LoadTemplate<AbilityView>(
            dynamic_cast<ReloadableAbility*>(&ability) ? DUMMY_GUI_PATH_RELOADABLE : DUMMY_GUI_PATH);
    // The old view goes even if no template was found; the place then stays empty.
    if (currentView) Destroy(&currentView->Owner());
    currentView = source ? Instantiate(*source, &GetTransform()) : nullptr;
    if (currentView) currentView->Init(ability);
}

}  // namespace Vrumble
