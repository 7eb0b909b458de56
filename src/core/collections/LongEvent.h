#pragma once

#include <cstdint>

#include "core/Vrumble.h"
#include "engine/events/EventList.h"

namespace Vrumble {

/// An event that designers can bind, with a number that may be large.
using LongEvent = EventList<std::int64_t>;

}  // namespace Vrumble
