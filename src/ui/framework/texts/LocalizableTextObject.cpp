/*
 * Connects a translated text to the TextGUI that displays it. Reading and writing both go through
 * Widget(), which prefers the assigned TextGUI and falls back to the one on the same object.
 * SwitchToFlexible() replaces the component with the kind that has a prefix and postfix.
 */
#include "ui/framework/texts/LocalizableTextObject.h"

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(LocalizableTextObject, BASES(LocalizableObject))
DEFINE_TYPE(LocalizableTextGUI, BASES(LocalizableTextObject) FIELDS(textGUI) CALLS(SwitchToFlexible))
DEFINE_TYPE(LocalizableTextGUI_Flexible, BASES(LocalizableTextGUI) FIELDS(prefix, postfix))

TextGUI& LocalizableTextGUI::Widget() const {
    TextGUI* widget = textGUI ? textGUI.Get() : Get<TextGUI>();
    if (!widget) throw InvalidOperationError("\"" + Name() + "\" has a text key, but no TextGUI");
    return *widget;
}

std::string LocalizableTextGUI::GetText() const {
    return Widget().GetText();
}

void LocalizableTextGUI::SetText(std::string value) {
    Widget().SetText(std::move(value));
}

void LocalizableTextGUI::SwitchToFlexible() {
    auto* flexible = Owner().Add<LocalizableTextGUI_Flexible>();
    flexible->textGUI = textGUI;
    flexible->SetTextKey(TextKey());
    // The key arrives after the creation, so the text has to be built again from it.
    flexible->InitText();
    // Comes last, as textGUI and the key are read from this component until here.
    DestroyNow(this);
}

}  // namespace Vrumble
