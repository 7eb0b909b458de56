#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "ui/framework/views/IShowHideHandler.h"

namespace Vrumble {

/// Base of the handlers that designers put beside a view or window.
class ShowHideHandler : public DisposableBehaviour, public IShowHideHandler {
    DECLARE_TYPE(ShowHideHandler)
public:
    void Dispose() override { DisposableBehaviour::Dispose(); }

protected:
    ShowHideHandler() = default;
};

/// Base of those that take their time. One raises `ShowStarted` and `HideStarted` before its transitions, `Shown` and
/// `Hided` at their end.
class AnimatedShowHideHandler : public ShowHideHandler {
    DECLARE_TYPE(AnimatedShowHideHandler)
public:
    virtual Event<>& ShowStarted() = 0;
    virtual Event<>& HideStarted() = 0;
    virtual bool IsAnimating() const = 0;
    virtual void InstantShow() = 0;
    virtual void InstantHide() = 0;

protected:
    AnimatedShowHideHandler() = default;
};

}  // namespace Vrumble
