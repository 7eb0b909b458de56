/*
 * Switches the ride's screen between two states, Normal and Promo. Entering Promo moves the
 * floating points to a canvas of their own, disables the listed canvases and then watches the
 * Escape key each frame; leaving moves the points back and enables the canvases. The `state` field
 * turns repeated calls into no-ops and also ends the watching.
 */
#include "core/components/PromoGameViewController.h"

#include "engine/events/Streams.h"
#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {

DEFINE_TYPE(PromoGameViewController,
            BASES(DisposableBehaviour) FIELDS(comboProvider, canvasesToHide, unhideableCanvasTemplate, button)
                CALLS(SetViewToPromoMode, SetViewToNormal))

void PromoGameViewController::OnCreate() {
    if (button) AddToThis(button->Clicked().Add([this] { SetViewToPromoMode(); }));
}

void PromoGameViewController::SetViewToPromoMode() {
    if (state == State::Promo) return;
    SeparateFloatingSP();
    SetActiveHideableCanvases(false);
    state = State::Promo;
    // The stream completes on the first frame that finds the state no longer Promo, so
    // SetViewToNormal has nothing to unsubscribe.
    AddToThis(Streams::EveryFrame().TakeWhile([this](Unit) { return state == State::Promo; }).Subscribe([this](Unit) {
        if (Input::WentDown(Key::Escape)) SetViewToNormal();
    }));
}

void PromoGameViewController::SetViewToNormal() {
    if (state == State::Normal) return;
    ReturnFloatingSPToOrigin();
    SetActiveHideableCanvases(true);
    state = State::Normal;
}

void PromoGameViewController::SeparateFloatingSP() {
    RectTransform* area = comboProvider ? comboProvider->ContentArea() : nullptr;
    // Without an area or a template the points stay where they are, but the canvases are hidden
    // all the same.
    if (!area || !unhideableCanvasTemplate) return;
    // Remembered once, before the first move: later the area's parent may be the promo canvas,
    // which must not become the place to return to.
    if (!cachedComboParent) cachedComboParent = area->ParentRect();
    if (!unhideableCanvas) unhideableCanvas = Instantiate(*unhideableCanvasTemplate);
    comboProvider->InitArea(unhideableCanvas->GetRectTransform());
}

void PromoGameViewController::ReturnFloatingSPToOrigin() {
    if (comboProvider && cachedComboParent) comboProvider->InitArea(*cachedComboParent);
}

void PromoGameViewController::SetActiveHideableCanvases(bool isActive) {
    for (const Handle<Canvas> canvas : canvasesToHide)
        if (canvas) canvas->SetEnabled(isActive);
}

}  // namespace Vrumble
