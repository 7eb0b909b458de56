/*
 * Subscribes to the clicks of the button on its own object when created, and vibrates at each one.
 * Without a button there, only a direct call of PlayTaptic does so.
 */
#include "ui/framework/buttons/ButtonTaptick.h"

#include "core/settings/Settings.h"
#include "core/vibration/Vibration.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {

DEFINE_TYPE(ButtonTaptick, BASES(Component) FIELDS(intensity, connectWithSoundSettings) CALLS(PlayTaptic))

void ButtonTaptick::OnCreate() {
    if (Button* button = Get<Button>()) Own(button->Clicked().Add([this] { PlayTaptic(); }));
}

void ButtonTaptick::PlayTaptic() {
    // The sound setting counts only if `connectWithSoundSettings` is set.
    if (!connectWithSoundSettings || Settings::AllowSound()) Vibration::Vibrate(intensity);
}

}  // namespace Vrumble
