/*
 * Declares a shop tab that keeps only its looks: both public setters repaint it through one
 * private method, and the tab itself doesn't remember whether it is selected.
 */
#pragma once

#include <string>

#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "ui/framework/lists/BaseUIItem.h"

namespace Engine {
class Button;
class SceneObject;
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// The tab of one column of the shop.
class ShopCategoryButton final : public ClickableUIItem {
    DECLARE_TYPE(ShopCategoryButton)
public:
    // Leaves the tab deselected, so a selection has to be made after it.
    void Init(const std::string& name, Sprite* sign);
    void SetSelected() { ShowSelection(true); }
    void SetDeselected() { ShowSelection(false); }

private:
    void ShowSelection(bool isSelected);

    Handle<TextGUI> categoryName;
    Color normalColor = Color::White();
    // Used for both the name and the icon.
    Color selectedColor = Color::White();
    Handle<Button> selectButton;
    Handle<SpriteImage> icon;
    Color iconColor = Color::White();  ///< while it isn't selected
    Handle<SceneObject> chosenFace;
};

}  // namespace Vrumble
