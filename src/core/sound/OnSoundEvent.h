#pragma once

#include "core/Vrumble.h"
#include "engine/events/EventList.h"

namespace Engine {
class AudioClip;
}

namespace Vrumble {

/// Announces a sound: the clip and its volume.
using OnSoundEvent = EventList<AudioClip*, float>;

}  // namespace Vrumble
