/*
 * Loads the avatars' pictures while the window is shown and releases them when it hides. A press
 * on a view just highlights it; the profile changes when the select button calls TakeHighlighted.
 */
#include "ui/menu/profile/PlayerAvatarsWindow.h"

#include <functional>

#include "app/profile/AvatarsList.h"
#include "app/profile/Profile.h"
#include "core/assets/AddressableHelper.h"
#include "core/base/WhileAlive.h"
#include "core/logs/Log.h"
#include "engine/assets/OnDemand.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/menu/profile/PlayerAvatarView.h"

namespace Vrumble {

DEFINE_TYPE(PlayerAvatarsWindow, BASES(NavigableWindow) FIELDS(selectButton, avatars))

void PlayerAvatarsWindow::OnCreate() {
    Own(ButtonExtensions::OnClickUseFadeDuration(selectButton,
                                                 WhileAlive(*this, &PlayerAvatarsWindow::TakeHighlighted)));
    for (const auto& view : avatars) Own(view->Clicked().Subscribe([this, view] { Highlight(view); }));
}

void PlayerAvatarsWindow::OnShow() {
    Run(LoadAvatars());
}

Routine PlayerAvatarsWindow::LoadAvatars() {
    Log::UI().AddText("load all avatars");
    // Ends at whichever is shorter, the views or the list of avatars, and starts one load per
    // frame.
    for (int i = 0; i < int(avatars.size()) && AvatarsList::Has(i); ++i) {
        avatars[i]->SetIndex(i);
        const std::function<void(Sprite*)> show = [view = avatars[i]](Sprite* picture) {
            // The picture may come after the view is gone, and is then dropped.
            if (view) view->SetAvatarIcon(picture);
        };
        AddressableHelper::LoadAssetAsync<Sprite>(AvatarsList::GetAvatarReference(i), show);
        // A view that the player pressed during the earlier frames keeps its highlight.
        if (i == Profile::AvatarIndex() && !highlighted) Highlight(avatars[i]);
        co_await NextFrame();
    }
}

void PlayerAvatarsWindow::OnHide() {
    // Stopped first, or the loop could go on loading what is released below.
    StopRoutines();
    Log::UI().AddText("release all avatars");
    // The picture of the avatar in use is kept, as it is still needed outside this window.
    for (int i = 0; AvatarsList::Has(i); ++i)
        if (i != Profile::AvatarIndex()) OnDemand::Release(AvatarsList::GetAvatarReference(i));
    Highlight(nullptr);
}

void PlayerAvatarsWindow::Highlight(PlayerAvatarView* view) {
    if (highlighted.Get() == view) return;
    if (highlighted) highlighted->Deselect();
    highlighted = view;
    if (view) view->Select();
}

void PlayerAvatarsWindow::TakeHighlighted() {
    // Set before Hide, so that OnHide spares the new avatar's picture and not the old one's.
    if (highlighted) Profile::SetAvatarIndex(highlighted->Index());
    Hide();
}

}  // namespace Vrumble
