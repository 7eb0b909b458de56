#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Component;
}  // namespace Engine

namespace Vrumble {

class DialogWindow;
class ShopItem;

/// The dialog that tells more about an item and offers it. It is loaded when it is first shown, and then kept.
class ShopItemPopup {
public:
    struct Answers {
        /// Called with true when a sale has ended since the dialog told the price.
        std::function<void(bool needConfirmation)> buy;
        std::function<void()> lacksMoney;
        /// The player has closed it, or it can't be loaded.
        std::function<void()> leave;
    };

    /// Shows the item and runs one of the answers, unless the owner is gone by then. The owner has to hold this object.
    void Show(Component& owner, const ShopItem& item, Answers answers);
    /// Null until it is loaded.
    DialogWindow* View() const { return dialog; }

private:
    void Present(const ShopItem& item, const Answers& answers);

    Handle<DialogWindow> dialog;
};

}  // namespace Vrumble
