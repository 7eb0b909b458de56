#include "engine/ui/Text.h"

#include <cmath>

#include "engine/ui/drawing/UiPen.h"
#include "engine/ui/text/TextShadow.h"

namespace Engine {
namespace {

/// The opacity of each of a shadow's copies. They lie over each other, and only together may they be as faint as a
/// text that fades; else the shadow would stay dark while the text goes.
float OpacityOfCopy(const TextShadow& shadow, float textOpacity) {
    const float own = shadow.color.a;
    if (textOpacity >= 1) return own;
    const auto copies = float(shadow.shifts.size());
    const float together = 1 - std::pow(1 - own, copies);
    return 1 - std::pow(1 - together * textOpacity, 1 / copies);
}

}  // namespace

DEFINE_TYPE(Text,
            BASES(Graphic) FIELDS(text, shadow) FIELD_AS("weight", style.weight) FIELD_AS("fontSize", style.size)
                FIELD_AS("lineSpacing", style.lineSpacing) FIELD_AS("alignment", style.alignment)
                    FIELD_AS("fit", style.fit) FIELD_AS("isRich", style.isRich)
                        FIELD_AS("hasFixedDigits", style.hasFixedDigits) CALLS(SetText, SetFontSize, SetLineSpacing))

Text::Text() = default;
Text::~Text() = default;

void Text::SetText(std::string value) {
    if (text == value) return;
    text = std::move(value);
    Changed();
}

void Text::SetStyle(const TextStyle& value) {
    style = value;
    Changed();
}

void Text::SetFontSize(float units) {
    style.size = units;
    Changed();
}

void Text::SetLineSpacing(float factor) {
    style.lineSpacing = factor;
    Changed();
}

void Text::SetAlignment(TextAlignment value) {
    style.alignment = value;
    Changed();
}

void Text::SetShadow(TextShadow* value) {
    shadow = value;
}

void Text::Changed() {
    layout.reset();
    unbrokenWidth.reset();
    WishChanged();
}

void Text::RectChanged() {
    layout.reset();
}

const TextLayout& Text::GetLayout() const {
    if (!layout) layout = std::make_unique<TextLayout>(text, style, GetRectTransform().GetRect());
    return *layout;
}

std::optional<LayoutWish> Text::Wish(Axis axis) const {
    // A text can be squeezed as far as its longest word, but nobody should count on it.
    if (axis == Axis::Vertical) return LayoutWish(GetLayout().Size().y);
    if (!unbrokenWidth) unbrokenWidth = TextLayout(text, style, {}, false).Size().x;
    return LayoutWish(0, *unbrokenWidth, 0);
}

void Text::Draw(UiPen& pen) const {
    const Color color = ShownColor();
    const std::vector<TextLayout::Sign>& signs = GetLayout().Signs();
    if (shadow) {
        Color dark = shadow->color;
        dark.a = OpacityOfCopy(*shadow, color.a * pen.Opacity()) / pen.Opacity();
        for (const Vector2 shift : shadow->shifts)
            for (const TextLayout::Sign& sign : signs)
                pen.DrawGlyph(style.weight, sign.glyph, sign.size, sign.place + shift, dark);
    }
    for (const TextLayout::Sign& sign : signs) {
        Color own = sign.color.value_or(color);
        if (sign.color) own.a *= color.a;
        pen.DrawGlyph(style.weight, sign.glyph, sign.size, sign.place, own);
    }
}

}  // namespace Engine
