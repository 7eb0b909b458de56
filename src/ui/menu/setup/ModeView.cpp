/*
 * Fills the card of a game mode and shows its lock and selection. Init stores the mode that
 * Refresh reads, so it has to come first. Refresh later changes only the locker, and the texts
 * stay as Init wrote them.
 */
#include "ui/menu/setup/ModeView.h"

#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ride/GameMode.h"
#include "ride/GameModeInfo.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(ModeView, BASES(DisposableBehaviour) FIELDS(button, background, modeName, modeDescription, deselectScale,
                                                        locker, lockText, unlockDescription, soonText, selector))

void ModeView::Init(GameMode& value) {
    constexpr int LastRealLevel = 900;

    mode = &value;
    SetName(value.Name());
    const GameModeInfo& info = value.Info();
    // The icon stands in for a missing background; with neither, the image is disabled.
    Sprite* picture = info.Background() ? info.Background() : info.Icon();
    background->SetSprite(picture);
    background->SetEnabled(picture != nullptr);
    modeName->SetText(info.Name());
    modeDescription->SetText(info.Description());
    const int level = value.RequiredTimelineLevel();
    // Level 900 is still put into the unlock text, while 901 gives the text for later modes.
    lockText->SetText(level > LastRealLevel ? soonText.ToString() : Format(unlockDescription.ToString(), level));

    AddToThis(button->Clicked().Add([this] { clicked.Raise(); }));
    Refresh();
    SetSelected(false);
}

void ModeView::SetSelected(bool value) const {
    // With the default scale, a card that isn't selected shrinks to 85% in width and height.
    const float scale = value ? 1 : deselectScale;
    GetTransform().SetLocalScale({scale, scale, 1});
    selector->SetActive(value);
}

void ModeView::Refresh() const {
    locker->SetActive(!mode->IsUnlocked());
}

}  // namespace Vrumble
