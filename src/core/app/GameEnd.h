#pragma once

#include "core/Vrumble.h"
#include "engine/base/FirstUse.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// The very last notice of a run: the scenes are closed, and everything that saves on the way out has saved.
inline Event<>& GameEnded() {
    static FirstUse<Event<>> ended;
    return ended;
}

}  // namespace Vrumble
