#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/views/ShowHideHandler.h"

namespace Engine {
class Canvas;
class CanvasGroup;
}  // namespace Engine

namespace Vrumble {

/// Base of the handlers that switch at once. What they are to show says itself whether it is visible, so others may
/// change it, too; only changes through the handler are told.
///
/// A handler begins with its creation, or with the first `Show` or `Hide` when that comes first: it applies the state
/// that it finds and tells it, so that everybody who listens by then knows where they stand.
class InstantShowHideHandler : public ShowHideHandler {
    DECLARE_TYPE(InstantShowHideHandler)
public:
    Event<>& Shown() override { return shown; }
    Event<>& Hided() override { return hided; }
    ShowState State() const override { return ShowState::Create(IsVisibleInternal()); }
    void Show() override { TrySetState(true); }
    void Hide() override { TrySetState(false); }

protected:
    InstantShowHideHandler() = default;

    void OnCreate() override { EnsureInitialized(); }

    virtual void OnInit() {}
    virtual void DetermineInitialState();
    virtual bool IsVisibleInternal() const = 0;
    virtual void SetVisibility(bool isVisible) = 0;

private:
    void EnsureInitialized();
    /// False when that is the state already.
    bool TrySetState(bool isVisible);
    void Apply(bool isVisible);

    bool initialized = false;
    Event<> shown;
    Event<> hided;
};

/// Enables and disables a canvas: that of its own object, unless another one is set.
class CanvasShowHideHandler final : public InstantShowHideHandler {
    DECLARE_TYPE(CanvasShowHideHandler)
protected:
    bool IsVisibleInternal() const override;
    void SetVisibility(bool isVisible) override;

private:
    Handle<Canvas> Target() const;

    Handle<Canvas> canvas;
};

/// Makes a canvas group clear and lets presses through, or the opposite: that of its own object, unless another one is
/// set.
class CanvasGroupShowHideHandler final : public InstantShowHideHandler {
    DECLARE_TYPE(CanvasGroupShowHideHandler)
protected:
    bool IsVisibleInternal() const override;
    void SetVisibility(bool isVisible) override;

private:
    Handle<CanvasGroup> Target() const;

    float alphaShowThreshold = 0.5f;  ///< above it the group counts as visible
    Handle<CanvasGroup> canvasGroup;
};

/// Activates and deactivates its object.
class ActivationShowHideHandler final : public InstantShowHideHandler {
    DECLARE_TYPE(ActivationShowHideHandler)
protected:
    bool IsVisibleInternal() const override;
    void SetVisibility(bool isVisible) override;
};

}  // namespace Vrumble
