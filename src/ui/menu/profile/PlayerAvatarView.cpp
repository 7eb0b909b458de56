/*
 * Shows one avatar of a list, with its colour, picture and selection frame. The colour comes with
 * the index at once, while the picture may follow later through SetAvatarIcon.
 */
#include "ui/menu/profile/PlayerAvatarView.h"

#include "app/profile/AvatarsList.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {

DEFINE_TYPE(PlayerAvatarView, BASES(SelectableUIItem) FIELDS(button, avatarIcon, field, selectionFrame, loadingObject))

void PlayerAvatarView::OnCreate() {
    // Starts in the waiting state: loading sign on, icon off, button dead.
    SetAvatarIcon(nullptr);
    Own(button->Clicked().Add([this] { InvokeClicked(); }));
}

void PlayerAvatarView::SetIndex(int value) {
    index = value;
    field->SetColor(AvatarsList::GetAvatarColor(index));
}

// Null puts the view back into the waiting state, so this can be called again in either direction.
void PlayerAvatarView::SetAvatarIcon(Sprite* picture) {
    avatarIcon->SetSprite(picture);
    avatarIcon->SetEnabled(picture != nullptr);
    button->SetInteractable(picture != nullptr);
    loadingObject->SetActive(!picture);
}

void PlayerAvatarView::OnSelect() {
    selectionFrame->SetEnabled(true);
}

void PlayerAvatarView::OnDeselect() {
    selectionFrame->SetEnabled(false);
}

}  // namespace Vrumble
