/*
 * Plays the chosen sound at each press of the button on the same object, unless forbidAuto leaves
 * that to callers of PLay.
 */
#include "core/sound/ButtonSounder.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {

DEFINE_TYPE(ButtonSounder, BASES(Component) FIELDS(clip, forbidAuto) CALLS(PLay))

void ButtonSounder::OnStart() {
    Button* button = Get<Button>();
    if (button && !forbidAuto) Own(button->Clicked().Add([this] { PLay(); }));
}

}  // namespace Vrumble
