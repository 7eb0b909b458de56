/*
 * Fills a shop tab with a name and an optional icon, and repaints it when the owner selects or
 * deselects it; a press is only passed on through the inherited click event, so the tab never
 * selects itself.
 */
#include "ui/shop/columns/ShopCategoryButton.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(ShopCategoryButton, BASES(ClickableUIItem) FIELDS(categoryName, normalColor, selectedColor, selectButton,
                                                              icon, iconColor, chosenFace))

void ShopCategoryButton::Init(const std::string& name, Sprite* sign) {
    categoryName->SetText(name);
    icon->SetSprite(sign);
    // A category without an icon hides the whole icon object.
    icon->Owner().SetActive(sign != nullptr);
    SetDeselected();
    Own(selectButton->Clicked().Add([this] { InvokeClicked(); }));
}

void ShopCategoryButton::ShowSelection(bool isSelected) {
    categoryName->SetColor(isSelected ? selectedColor : normalColor);
    icon->SetColor(isSelected ? selectedColor : iconColor);
    chosenFace->SetActive(isSelected);
}

}  // namespace Vrumble
