/*
 * Ties a message window to its dialog: hiding either one closes the other. The dialog and the
 * subscription to it are reused for later messages.
 */
#include "ui/shop/hub/ShopPopupWindow.h"

#include "core/localization/Localizer.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "ui/framework/windows/DialogWindow.h"

namespace Vrumble {

DEFINE_TYPE(ShopPopupWindow, BASES(NavigableWindow) FIELDS(_overlayOptions))
DEFINE_TYPE(ShopMessageWindow, BASES(ShopPopupWindow) FIELDS(dialogWindow))

DialogWindow& ShopMessageWindow::ShowDialog_WithLocalizationKey(const std::string& key) {
    ShowWithHighestPriority();
    if (!dialogWindow) dialogWindow = CreateOkDialog(GetTransform());
    if (dialogWatch.IsDisposed())
        dialogWatch = Own(dialogWindow->Hided().Subscribe([this] {
            // OnHide cancels the dialog, which may end up here again; IsShowing stops that circle.
            // Nothing is hidden while the scene is unloading.
            if (IsShowing() && GetScene()->IsLoaded()) Hide();
        }));
    dialogWindow->InitAndShow(Localizer::GetLocalized(key));
    return *dialogWindow;
}

void ShopMessageWindow::OnHide() {
    if (dialogWindow) dialogWindow->Cancel();
}

}  // namespace Vrumble
