#pragma once

#include <string>

#include "core/localization/LocalizableObject.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class TextGUI;

/// Shows the text of its key when it is created, in the language that the settings have then.
class LocalizableTextObject : public LocalizableObject {
    DECLARE_TYPE(LocalizableTextObject)
public:
    virtual std::string GetText() const = 0;
    virtual void SetText(std::string value) = 0;

protected:
    LocalizableTextObject() = default;

    void OnCreate() override { InitText(); }
    virtual void InitText() { SetText(GetLocalized()); }
};

/// Translates the text widget of its own object.
class LocalizableTextGUI : public LocalizableTextObject {
    DECLARE_TYPE(LocalizableTextGUI)
public:
    std::string GetText() const override;
    void SetText(std::string value) override;

    /// Puts one of the flexible kind in its own place.
    void SwitchToFlexible();

private:
    TextGUI& Widget() const;

    Handle<TextGUI> textGUI;  ///< that of its own object when none is set
};

/// A localized text with a prefix and a suffix that aren't translated.
class LocalizableTextGUI_Flexible : public LocalizableTextGUI {
    DECLARE_TYPE(LocalizableTextGUI_Flexible)
protected:
    void InitText() override { SetText(prefix + GetLocalized() + postfix); }

private:
    friend class LocalizableTextGUI;

    std::string prefix;
    std::string postfix;
};

}  // namespace Vrumble
