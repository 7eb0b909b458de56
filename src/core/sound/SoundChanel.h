#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What a sound is for. Each channel has sources of its own, so that one kind of sound never cuts off another.
/// Designer data keeps the numbers.
enum class SoundChanel {
    Default = 0,
    System = 10,
    Music = 20,
    Effects = 30,
    UserInterface = 40,
    Amdient = 50,
    Voice = 60,
    Notifications = 70,
    ExtraChanel = 80,
};
ENUM_NAMES(SoundChanel, Default, System, Music, Effects, UserInterface, Amdient, Voice, Notifications, ExtraChanel)

}  // namespace Vrumble
