#include "engine/ui/Panel.h"

#include <algorithm>

#include "engine/time/Time.h"
#include "engine/ui/drawing/UiPen.h"

namespace Engine {
namespace {

constexpr Color Product(Color a, Color b) {
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

/// The largest upright rectangle that a layer fills completely; empty when something shines through it.
Rect SolidPart(const PanelLayer& layer, Rect rect) {
    // Outlines, soft edges and colours below full alpha let the layers underneath show, so such a
    // layer may hide nothing.
    if (layer.line > 0 || layer.soft > 0 || layer.top.a < 1 || layer.bottom.a < 1) return {};
    // A round corner leaves out 0.3 of its radius on the way to its middle.
    const float round = 0.3f * std::min({layer.radius, rect.size.x / 2, rect.size.y / 2}) + 1;
    // A radius of 20 on a box of 100 × 60 gives 0.3 * 20 + 1 = 7, which leaves 86 × 46 in the
    // middle.
    return {rect.min + Vector2(round, round), rect.size - Vector2(round, round) * 2};
}

}  // namespace

DEFINE_TYPE(Panel, BASES(Graphic) FIELDS(style))

void Panel::WearInstead(PanelStyle* value) {
    standIn = value;
    standInEnd.reset();
}

void Panel::WearOwn(float seconds) {
    standInEnd = Time::RealNow() + seconds;
    standInFade = seconds;
}

float Panel::StandInAlpha() const {
    if (!standIn) return 0;
    if (!standInEnd) return 1;
    const auto rest = float(*standInEnd - Time::RealNow());
    // With 0.05 of 0.2 seconds left this is 0.25. A fade of 0 seconds has no rest, so nothing is
    // divided by 0.
    return rest > 0 ? std::min(rest / standInFade, 1.f) : 0;
}

Rect Panel::PlaceOf(const PanelLayer& layer) const {
    const Rect whole = GetRectTransform().GetRect();
    const Padding& inset = layer.inset;
    // With y up, subtracting moves the box down: sinks 4 at sunk 0.5 lowers it by 2 and leaves its
    // size alone.
    return {whole.min + layer.shift + Vector2(inset.left, inset.bottom - layer.sinks * sunk),
            whole.size - Vector2(inset.left + inset.right, inset.top + inset.bottom)};
}

void Panel::Draw(UiPen& pen) const {
    const float other = StandInAlpha();
    if (style && other < 1) Draw(pen, *style, 1);
    if (other > 0) Draw(pen, *standIn, other);
}

void Panel::Draw(UiPen& pen, const PanelStyle& worn, float alpha) const {
    const std::vector<PanelLayer>& layers = worn.layers;
    for (std::size_t i = 0; i < layers.size(); ++i) {
        const PanelLayer& layer = layers[i];
        Color tint = layer.isTinted ? ShownColor() : Color::White();
        tint.a *= alpha;
        // Shadows and lips are mostly covered by the face above them.
        Rect hidden;
        // Searches upwards for the nearest layer with a solid middle. Nothing counts as hidden
        // while the pen or this style is translucent, and a tinted layer covers only when the
        // panel's colour is opaque.
        for (std::size_t above = i + 1; above < layers.size() && pen.IsSolid() && alpha == 1 && hidden.size.x <= 0;
             ++above)
            if (!layers[above].isTinted || ShownColor().a >= 1)
                hidden = SolidPart(layers[above], PlaceOf(layers[above]));
        pen.DrawBox({.rect = PlaceOf(layer),
                     .top = Product(layer.top, tint),
                     .bottom = Product(layer.bottom, tint),
                     .radius = layer.radius,
                     .square = layer.square,
                     .line = layer.line,
                     .soft = layer.soft,
                     .hidden = hidden});
    }
}

}  // namespace Engine
