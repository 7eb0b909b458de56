/*
 * Hangs the fitter on its rectangle while enabled, so that LayoutPass can set the rectangle to its
 * preferred length along the axes that are to fit.
 */
#include "engine/ui/layout/ContentFitter.h"

#include "engine/ui/layout/LayoutPass.h"

namespace Engine {

DEFINE_TYPE(ContentFitter, BASES(UiPart) FIELDS(fitsWidth, fitsHeight))

void ContentFitter::SetFits(bool width, bool height) {
    fitsWidth = width;
    fitsHeight = height;
    if (IsActive()) LayoutPass::Changed(GetRectTransform());
}

void ContentFitter::OnEnable() {
    GetRectTransform().parts.fitter = this;
    LayoutPass::Changed(GetRectTransform());
}

void ContentFitter::OnDisable() {
    GetRectTransform().parts.fitter = nullptr;
}

}  // namespace Engine
