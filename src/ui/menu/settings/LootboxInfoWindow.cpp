/*
 * Refreshes the previews of all boxes below the window each time it is shown.
 */
#include "ui/menu/settings/LootboxInfoWindow.h"

#include "engine/scene/SceneObject.h"
#include "ui/shop/hub/BoxPreview.h"

namespace Vrumble {

DEFINE_TYPE(LootboxInfoWindow, BASES(NavigableWindow))

void LootboxInfoWindow::OnShow() {
    for (BoxPreview* box : Owner().GetAllInChildren<BoxPreview>()) box->Refresh();
}

}  // namespace Vrumble
