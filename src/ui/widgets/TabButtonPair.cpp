/*
 * Switches a page and its tab button together, passing over whichever is not set.
 */
#include "ui/widgets/TabButtonPair.h"

#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

void TabButtonPair::SetSelected(bool value) const {
    if (this->Button) this->Button->SetSelected(value);
    if (Tab) ViewExtensions::SetShowing(Tab, value);
}

}  // namespace Vrumble
