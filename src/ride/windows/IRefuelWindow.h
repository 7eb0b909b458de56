#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// The window class "RefuelWindow".
class IRefuelWindow {
public:
    virtual ~IRefuelWindow() = default;
    virtual Event<>& Refused() = 0;
    virtual Event<>& Refueled() = 0;
};

}  // namespace Vrumble
