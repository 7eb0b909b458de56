/*
 * Shows and hides the pictures of a row in one of three ways, chosen by `toggleVisibility`. The
 * base class decides which pictures are on, and finds its value again by asking `IsShowing` from
 * the end of the row. No number is stored beside the pictures, so `SetShowed` and `IsShowing` have
 * to agree on each way.
 */
#include "ui/framework/bars/ItemsProgressbar.h"

namespace Vrumble {

namespace {
/// Lets the type be called as designers write it, without the "<>".
struct Pictures {
    using ItemsProgressbar = Vrumble::ItemsProgressbar<>;
};
}  // namespace

DEFINE_TYPE(Pictures::ItemsProgressbar, BASES(ComponentsProgressbar<SpriteImage>)
                                            FIELDS(toggleVisibility, showingAlphaPreferred, disableAlphaLevel))

void ItemsProgressbar<>::SetShowed(SpriteImage& item, bool value) {
    switch (toggleVisibility) {
        case ToggleVisibilityType::SetActive:
            item.Owner().SetActive(value);
            break;
        case ToggleVisibilityType::SetEnabled:
            item.SetEnabled(value);
            break;
        case ToggleVisibilityType::SetAlpha: {
            // The colour is read first so that only its alpha changes and the tint stays.
            Color color = item.GetColor();
            color.a = value ? showingAlphaPreferred : disableAlphaLevel;
            item.SetColor(color);
            break;
        }
    }
}

bool ItemsProgressbar<>::IsShowing(const SpriteImage& item) const {
    switch (toggleVisibility) {
        case ToggleVisibilityType::SetActive:
            return item.Owner().IsActiveSelf();
        case ToggleVisibilityType::SetEnabled:
            return item.IsEnabled();
        case ToggleVisibilityType::SetAlpha:
            // With the default levels, an alpha of 1 counts as shown and 0.4 as hidden. The
            // preferred alpha has to be above the other, or no picture would count.
            return item.GetColor().a > disableAlphaLevel;
    }
    return false;
}

}  // namespace Vrumble
