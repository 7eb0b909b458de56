#pragma once

#include <vector>

#include "engine/math/Color.h"
#include "ui/framework/lists/BaseUIItem.h"
#include "ui/framework/showables/IShowable.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// Chooses one page of a panel.
class TabButton final : public ClickableUIItem, public IShowable {
    DECLARE_TYPE(TabButton)
public:
    void SetSelected(bool value);
    bool IsAlert() const;
    void SetAlert(bool value);

    std::string Info() const override;
    Sprite* GetIcon() const override;

protected:
    void OnCreate() override;

private:
    Handle<Button> button;
    Handle<Graphic> background;
    Color normal = Color::White();  ///< of the background
    Color select = Color::White();
    Handle<SceneObject> chosenFace;      ///< seen while it is chosen; may be missing
    std::vector<Handle<Graphic>> inked;  ///< dark while it is chosen, to be seen on that face
    Handle<SceneObject> alert;
    Handle<TextGUI> info;
    Handle<SpriteImage> icon;
};

}  // namespace Vrumble
