/*
 * Turns a clip name into a clip and passes it to the scene's SoundHandler with the stored channel
 * and volume.
 */
#include "core/sound/SoundActivator.h"

#include "core/names/NameAnnotation.h"
#include "core/sound/SoundHandler.h"
#include "core/sound/SoundLoader.h"
#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(SoundActivator, NAMED_FIELD(clipName, SoundsPopup(true)) FIELDS(channel, volume))

AudioClip* SoundActivator::Clip() {
    // A clip once found is kept, so a later change of clipName has no effect while it lives. A
    // failed search isn't remembered and is repeated at the next call.
    if (!clip) clip = SoundLoader::Load(clipName);
    return clip;
}

void SoundActivator::Play(float delay) {
    AudioClip* found = Clip();
    // Comes before the handler is asked for, so a wrong name is reported in scenes without one
    // too.
    if (!found) return Console::Error("clip '" + clipName + "' not found!");
    if (SoundHandler* handler = SoundHandler::Instance()) handler->Play(found, channel, volume, delay);
}

}  // namespace Vrumble
