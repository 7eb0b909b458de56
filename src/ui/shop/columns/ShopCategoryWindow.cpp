/*
 * Shows a single category in a window of its own, which also serves as the counter for its tiles;
 * the close button and the back key both hide it.
 */
#include "ui/shop/columns/ShopCategoryWindow.h"

#include "economy/shop/ShopCategory.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/shop/columns/ShopCategoryView.h"

namespace Vrumble {

DEFINE_TYPE(ShopCategoryWindow, BASES(ShopCounter) FIELDS(_overlayOptions, _categoryView, _closeButton))

void ShopCategoryWindow::OnCreate() {
    AddToThis(_closeButton->Clicked().Add([this] { Hide(); }));
    NavigationOverlay::CloseByBackKey(*this, [this] { Hide(); });
}

void ShopCategoryWindow::Show(ShopCategory& category) {
    ShowWithHighestPriority();
    // Showing the same category again keeps the column already built.
    if (_categoryView->Data() != &category) _categoryView->Init(category, *this);
}

}  // namespace Vrumble
