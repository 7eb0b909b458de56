#pragma once

#include "engine/events/Event.h"

namespace Engine {

/// What the engine itself does in `Phase::Frame`, in this order, whoever subscribed first.
enum class FrameWork { Streams, Timers, Routines };

/// Raised in every frame. What a subscriber throws goes to the console, and the others go on.
Event<>& At(FrameWork work);

}  // namespace Engine
