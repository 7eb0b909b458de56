#pragma once

#include <memory>
#include <string>

#include "engine/ui/Graphic.h"
#include "engine/ui/text/TextLayout.h"

namespace Engine {

class TextShadow;

/// Shows a text in its rectangle, see TextStyle and RichText.
class Text final : public Graphic {
    DECLARE_TYPE(Text)
public:
    Text();
    ~Text() override;

    const std::string& GetText() const { return text; }
    void SetText(std::string value);

    const TextStyle& Style() const { return style; }
    void SetStyle(const TextStyle& value);
    float FontSize() const { return style.size; }
    void SetFontSize(float units);
    float LineSpacing() const { return style.lineSpacing; }
    void SetLineSpacing(float factor);
    TextAlignment Alignment() const { return style.alignment; }
    void SetAlignment(TextAlignment value);
    TextShadow* Shadow() const { return shadow; }
    void SetShadow(TextShadow* value);

    /// How wide the text is as it stands in its rectangle, its widest line that is.
    float TextWidth() const { return GetLayout().Size().x; }
    float TextHeight() const { return GetLayout().Size().y; }
    /// The text's lines and signs, in the object's own space. Worked out when somebody asks.
    const TextLayout& GetLayout() const;

    std::optional<LayoutWish> Wish(Axis axis) const override;
    void Draw(UiPen& pen) const override;

protected:
    void RectChanged() override;

private:
    void Changed();

    std::string text;
    TextStyle style;
    Handle<TextShadow> shadow;
    // Both results are empty when they are out of date.
    mutable std::unique_ptr<TextLayout> layout;
    mutable std::optional<float> unbrokenWidth;
};

}  // namespace Engine
