#pragma once

#include "engine/events/Event.h"
#include "ui/framework/views/ShowState.h"

namespace Vrumble {

/// One way of making something visible.
class IShowHideHandler {
public:
    virtual ~IShowHideHandler() = default;

    /// Raised after a change. Showing what is shown raises nothing.
    virtual Event<>& Shown() = 0;
    virtual Event<>& Hided() = 0;
    virtual ShowState State() const = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
    /// Ends what it has subscribed to.
    virtual void Dispose() = 0;
};

}  // namespace Vrumble
