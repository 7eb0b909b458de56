#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class AbilityView;
class DisplayableAbility;

/// The place of the display where the ability that has begun last is shown.
class AbilityViewService final : public Component {
    DECLARE_TYPE(AbilityViewService)
public:
    static constexpr const char* FOLDER_NAME = "Ability GUI/";
    static constexpr const char* DUMMY_GUI_PATH = "Ability GUI/DummyAbilityView";
    static constexpr const char* DUMMY_GUI_PATH_RELOADABLE = "Ability GUI/ReloadableView";

    /// Makes the view from the template that has the ability's name, else from one of the two above.
    void InitView(DisplayableAbility& ability);
    AbilityView* CurrentView() const { return currentView; }

protected:
    void OnCreate() override;

private:
    Handle<AbilityView> currentView;
};

}  // namespace Vrumble
