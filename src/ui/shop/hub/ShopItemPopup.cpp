/*
 * Shows an item's own dialog and turns the player's choice into one of three answers. The first
 * Show loads the dialog and later ones go straight to Present, which fills in price and box
 * content afresh.
 */
#include "ui/shop/hub/ShopItemPopup.h"

#include <utility>

#include "core/assets/AddressableHelper.h"
#include "core/base/WhileAlive.h"
#include "economy/shop/ShopItem.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/events/Disposable.h"
#include "engine/platform/Console.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/DialogWindow.h"
#include "ui/framework/windows/WindowsProvider.h"
#include "ui/shop/hub/BoxPreview.h"

namespace Vrumble {

void ShopItemPopup::Show(Component& owner, const ShopItem& item, Answers answers) {
    if (dialog) return Present(item, answers);
    // The item is kept by reference through the load and for as long as the dialog is open, so it
    // has to live that long.
    const auto onLoaded = [this, &item, answers = std::move(answers)](Component& holder, SceneObject* source) {
        const DialogWindow* original = source ? source->Get<DialogWindow>() : nullptr;
        if (!original || !WindowsProvider::Current()) {
            Console::Error("can't show the popup " + item.View().popupInfo.Path());
            // A failed load counts as leaving, so the caller isn't left waiting.
            return answers.leave();
        }
        // A second Show during the load may have made the dialog already.
        if (!dialog) {
            dialog = Instantiate(*original, WindowsProvider::WindowParent().Parent());
            // The dialog hangs under the windows' parent and not under the owner, so the owner is
            // given the duty to destroy it.
            holder.Own(Disposable([made = Handle<SceneObject>(&dialog->Owner())] { Destroy(made); }));
        }
        Present(item, answers);
    };
    AddressableHelper::LoadAssetAsync(item.View().popupInfo,
                                      std::function<void(SceneObject*)>(WhileAlive(owner, onLoaded)));
}

void ShopItemPopup::Present(const ShopItem& item, const Answers& answers) {
    if (PriceIcon* price = dialog->GetInChildren<PriceIcon>()) price->ShowInfo(item.Price().get());
    if (BoxPreview* box = dialog->GetInChildren<BoxPreview>()) box->Refresh();
    const auto accept = [view = dialog, &item, answers, shown = item.PriceText()] {
        ViewExtensions::Hide(view);
        // Both checks are made at the press. If the dialog said 50 and the price is now 100, a
        // player with 120 gets buy(true), and one with 70 gets lacksMoney.
        item.CanBePaid() ? answers.buy(item.PriceText() != shown) : answers.lacksMoney();
    };
    dialog->InitAndShow(accept, answers.leave);
}

}  // namespace Vrumble
