#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiPart.h"

namespace Vrumble {

/// The text of every screen: works on the Text of its object, and switches it on and off with itself.
class TextGUI : public UiPart {
    DECLARE_TYPE(TextGUI)
public:
    /// Raises InvalidOperationError when the object has no Text.
    Text& GetComponent() const;

    const std::string& GetText() const { return GetComponent().GetText(); }
    void SetText(std::string value) { GetComponent().SetText(std::move(value)); }
    float FontSize() const { return GetComponent().FontSize(); }
    void SetFontSize(float units) { GetComponent().SetFontSize(units); }
    Color GetColor() const { return GetComponent().GetColor(); }
    void SetColor(Color value) { GetComponent().SetColor(value); }
    float LineSpace() const { return GetComponent().LineSpacing(); }
    void SetLineSpace(float factor) { GetComponent().SetLineSpacing(factor); }
    TextAlignment TextOptions() const { return GetComponent().Alignment(); }
    void SetTextOptions(TextAlignment value) { GetComponent().SetAlignment(value); }
    void SetCenterAlignment() { SetTextOptions(TextAlignment::Center); }

    /// Width of the current text, in units.
    float GetTextWidth() const { return GetComponent().TextWidth(); }
    /// Gives the object that size, with its pivot where its anchors are.
    void SetRect(float width, float height);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    Handle<Text> component;  ///< that of the own object when none is set
};

}  // namespace Vrumble
