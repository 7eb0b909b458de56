#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/lists/BaseUIItem.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class Sprite;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

/// An avatar to choose. It can't be pressed until its picture has come.
class PlayerAvatarView final : public SelectableUIItem {
    DECLARE_TYPE(PlayerAvatarView)

public:
    /// Which of the `AvatarsList`.
    int Index() const { return index; }
    void SetIndex(int value);
    void SetAvatarIcon(Sprite* picture);

protected:
    void OnCreate() override;
    void OnSelect() override;
    void OnDeselect() override;

private:
    Handle<Button> button;
    Handle<SpriteImage> avatarIcon;
    Handle<Graphic> field;  ///< takes the avatar's colour
    Handle<Graphic> selectionFrame;
    Handle<SceneObject> loadingObject;
    int index = 0;
};

}  // namespace Vrumble
