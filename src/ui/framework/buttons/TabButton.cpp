/*
 * Shows a tab as selected or not and passes its button's clicks on through InvokeClicked. Apart
 * from the button, the parts are optional: setters skip a missing one, and questions about it
 * return false, an empty text or null.
 */
#include "ui/framework/buttons/TabButton.h"

#include "core/base/WhileAlive.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(TabButton,
            BASES(ClickableUIItem) FIELDS(button, background, normal, select, chosenFace, inked, alert, info, icon))

void TabButton::OnCreate() {
    Own(ButtonExtensions::OnClickUseFadeDuration(button, WhileAlive(*this, &TabButton::InvokeClicked)));
    // Begins in the unselected look whatever the scene was saved with, so a selection made before
    // this would be lost.
    SetSelected(false);
}

void TabButton::SetSelected(bool value) {
    constexpr Color Ink{0.169f, 0.137f, 0.278f};
    if (background) background->SetColor(value ? select : normal);
    if (chosenFace) chosenFace->SetActive(value);
    // An unselected tab passes no colour instead of an old one, so the graphics' usual colours
    // need not be stored here.
    for (const Handle<Graphic>& graphic : inked)
        if (graphic) graphic->ShowInstead(value ? std::optional(Ink) : std::nullopt);
}

bool TabButton::IsAlert() const {
    // Reads the same flag that SetAlert writes, so the answer holds even while a parent is hidden.
    return alert && alert->IsActiveSelf();
}

void TabButton::SetAlert(bool value) {
    if (alert) alert->SetActive(value);
}

std::string TabButton::Info() const {
    return info ? info->GetText() : "";
}

Sprite* TabButton::GetIcon() const {
    return icon ? icon->GetSprite() : nullptr;
}

}  // namespace Vrumble
