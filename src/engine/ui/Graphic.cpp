/*
 * Keeps a graphic's entry on its RectTransform and works out its tint from the real clock whenever
 * somebody asks, so a fade needs no step per frame.
 */
#include "engine/ui/Graphic.h"

#include "engine/time/Time.h"

namespace Engine {

DEFINE_TYPE(Graphic, BASES(UiPart) FIELDS(color, takesPresses) CALLS(SetColor, SetTakesPresses))

Color Graphic::Tint() const {
    if (fadeSeconds <= 0) return tintTo;
    return Lerp(tintFrom, tintTo, float((Time::RealNow() - fadeStart) / fadeSeconds));
}

void Graphic::FadeTint(Color target, float seconds) {
    // Read before the other fields change, so that a fade begun during another one goes on from
    // the present tint.
    tintFrom = Tint();
    tintTo = target;
    fadeStart = Time::RealNow();
    fadeSeconds = seconds;
}

void Graphic::OnEnable() {
    GetRectTransform().parts.graphic = this;
    WishChanged();
}

void Graphic::OnDisable() {
    // Another graphic may have entered itself since, and its entry must stay.
    if (GetRectTransform().parts.graphic == this) GetRectTransform().parts.graphic = nullptr;
}

void Graphic::WishChanged() {
    if (IsActive()) LayoutPass::Changed(GetRectTransform());
}

}  // namespace Engine
