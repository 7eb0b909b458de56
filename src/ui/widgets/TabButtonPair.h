#pragma once

#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/TabButton.h"
#include "ui/framework/views/View.h"

namespace Vrumble {

class TabButton;

/// A page of a window, and the button that chooses it.
struct TabButtonPair {
    REFLECT_RECORD(TabButtonPair, FIELDS(Tab, Button))

    /// Shows the page and marks its button, or the opposite.
    void SetSelected(bool value) const;

    bool operator==(const TabButtonPair& other) const {
        return Tab.Id() == other.Tab.Id() && Button.Id() == other.Button.Id();
    }

    Handle<View<>> Tab;
    Handle<TabButton> Button;
};

}  // namespace Vrumble
