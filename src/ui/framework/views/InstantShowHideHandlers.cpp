/*
 * Switches a canvas, a canvas group or a whole object between visible and hidden in one step.
 * Show() and Hide() compare the wish with what the target itself reports, and Apply() then sets
 * the target and raises the event. The first use also applies the state that was found, so a first
 * Show() on a hidden target raises Hided and then Shown.
 */
#include "ui/framework/views/InstantShowHideHandlers.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace Vrumble {

DEFINE_TYPE(InstantShowHideHandler, BASES(ShowHideHandler))
DEFINE_TYPE(CanvasShowHideHandler, BASES(InstantShowHideHandler) FIELDS(canvas))
DEFINE_TYPE(CanvasGroupShowHideHandler, BASES(InstantShowHideHandler) FIELDS(alphaShowThreshold, canvasGroup))
DEFINE_TYPE(ActivationShowHideHandler, BASES(InstantShowHideHandler))

void InstantShowHideHandler::EnsureInitialized() {
    if (initialized) return;
    // Set before OnInit(), so that a Show() or Hide() from there or from a listener doesn't start
    // the setup again.
    initialized = true;
    OnInit();
    DetermineInitialState();
}

void InstantShowHideHandler::DetermineInitialState() {
    Apply(State().IsShowing());
}

bool InstantShowHideHandler::TrySetState(bool isVisible) {
    EnsureInitialized();
    if (IsVisibleInternal() == isVisible) return false;
    Apply(isVisible);
    return true;
}

void InstantShowHideHandler::Apply(bool isVisible) {
    // The target changes first, so listeners that ask for State() see the new one.
    SetVisibility(isVisible);
    (isVisible ? shown : hided).Raise();
}

Handle<Canvas> CanvasShowHideHandler::Target() const {
    return canvas ? canvas : Handle(Get<Canvas>());
}

bool CanvasShowHideHandler::IsVisibleInternal() const {
    return Target()->IsEnabled();
}

void CanvasShowHideHandler::SetVisibility(bool isVisible) {
    Target()->SetEnabled(isVisible);
}

Handle<CanvasGroup> CanvasGroupShowHideHandler::Target() const {
    return canvasGroup ? canvasGroup : Handle(Get<CanvasGroup>());
}

bool CanvasGroupShowHideHandler::IsVisibleInternal() const {
    // The first Apply() rounds what it finds: with a threshold of 0.5, an alpha of 0.6 becomes 1,
    // and 0.5 becomes 0.
    return Target()->Alpha() > alphaShowThreshold;
}

void CanvasGroupShowHideHandler::SetVisibility(bool isVisible) {
    const Handle<CanvasGroup> group = Target();
    group->SetAlpha(isVisible ? 1 : 0);
    group->SetBlocksPresses(isVisible);
    group->SetInteractable(isVisible);
}

bool ActivationShowHideHandler::IsVisibleInternal() const {
    return Owner().IsActiveSelf();
}

void ActivationShowHideHandler::SetVisibility(bool isVisible) {
    Owner().SetActive(isVisible);
}

}  // namespace Vrumble
