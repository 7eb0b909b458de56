/*
 * Finds the Text behind a TextGUI anew on each call, and carries enabling, disabling and sizing
 * over to its object.
 */
#include "ui/framework/texts/TextGUI.h"

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(TextGUI, BASES(UiPart) FIELDS(component) CALLS(SetText))

Text& TextGUI::GetComponent() const {
    Text* text = component ? component.Get() : Get<Text>();
    if (!text) throw InvalidOperationError("\"" + Name() + "\" has no Text");
    return *text;
}

void TextGUI::SetRect(float width, float height) {
    RectTransform* rect = RectTransform::From(&GetTransform());
    if (!rect) return;
    const Vector2 size{width, height};
    // The pivot divides the size between the two offsets: with pivot (0, 1), 200 by 50 gives (0,
    // -50) and (200, 0).
    rect->SetOffsets(-Scale(rect->Pivot(), size), Scale(Vector2::One() - rect->Pivot(), size));
}

void TextGUI::OnEnable() {
    GetComponent().SetEnabled(true);
}

void TextGUI::OnDisable() {
    GetComponent().SetEnabled(false);
}

}  // namespace Vrumble
