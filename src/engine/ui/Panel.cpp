#include "engine/ui/Panel.h"

#include "engine/ui/drawing/UiPen.h"

namespace Engine {
namespace {

constexpr Color Product(Color a, Color b) {
    return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a};
}

}  // namespace

DEFINE_TYPE(Panel, BASES(Graphic) FIELDS(style))

void Panel::Draw(UiPen& pen) const {
    const PanelStyle* worn = standIn ? standIn.Get() : style.Get();
    if (!worn) return;
    const Rect whole = GetRectTransform().GetRect();
    for (const PanelLayer& layer : worn->layers) {
        const Padding& inset = layer.inset;
        const Color tint = layer.isTinted ? ShownColor() : Color::White();
        pen.DrawBox({
            .rect = {whole.min + layer.shift + Vector2(inset.left, inset.bottom - layer.sinks * sunk),
                     whole.size - Vector2(inset.left + inset.right, inset.top + inset.bottom)},
            .top = Product(layer.top, tint),
            .bottom = Product(layer.bottom, tint),
            .radius = layer.radius,
            .square = layer.square,
            .line = layer.line,
            .soft = layer.soft,
        });
    }
}

}  // namespace Engine
