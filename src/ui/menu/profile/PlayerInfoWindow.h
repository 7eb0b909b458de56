#pragma once

#include <vector>

#include "core/localization/LocalizableString.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/framework/showables/IShowable.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class SpriteImage;
class TextField;
}  // namespace Engine

namespace Vrumble {

class PlayerAvatarsWindow;
class PlayerInfoItemView;
class TextGUI;

/// What one of the player's figures is called, and its sign.
struct LabelInfo final : IShowable {
    REFLECT_RECORD(LabelInfo, FIELDS(info, icon))

    std::string Info() const override { return info; }
    Sprite* GetIcon() const override { return icon; }

    LocalizableString info;
    Handle<Sprite> icon;
};

/// Who the player is, and what they have done so far.
class PlayerInfoWindow final : public NavigableWindow {
    DECLARE_TYPE(PlayerInfoWindow)

public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

    void OpenAvatarWindow();
    void EditName();
    void SetPlayerAvatar();

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    void ShowFigures();
    void EndEditing();

    Handle<SpriteImage> avatarImage;
    Handle<Graphic> avatarField;  ///< takes the avatar's colour
    Handle<Button> openAwatarButton;
    Handle<TextGUI> profileName;
    Handle<Button> editNameButton;
    Handle<TextField> editingNameField;
    Handle<SceneObject> levelLableBlock;
    Handle<TextGUI> level;
    Handle<TextGUI> scorePlace;  ///< its parent is hidden when there is none
    LabelInfo timeInGame;
    LabelInfo maxSP;
    LabelInfo favoriteCar;
    LabelInfo deathCount;
    LabelInfo brokenItems;
    LabelInfo carsInGarage;
    std::vector<Handle<PlayerInfoItemView>> playerInfoItemViews;  ///< in that order

    Handle<PlayerAvatarsWindow> avatarsWindow;
};

}  // namespace Vrumble
