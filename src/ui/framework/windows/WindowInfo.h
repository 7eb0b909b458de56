#pragma once

#include "core/localization/LocalizableString.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/windows/BaseWindow.h"

namespace Vrumble {

/// Where the main menu puts a button among the others.
enum class SiblingIndex { NotOverride, First, Last };
ENUM_NAMES(SiblingIndex, NotOverride, First, Last)

/// A window that the main menu has a button for.
struct WindowInfo {
    REFLECT_RECORD(WindowInfo, FIELDS(name, icon, window, siblingIndex))

    LocalizableString name;
    Handle<Sprite> icon;
    Handle<BaseWindow> window;
    SiblingIndex siblingIndex = SiblingIndex::NotOverride;

    /// Set when the window couldn't be opened at the time its button was made.
    bool RequireToRecheck = false;
};

}  // namespace Vrumble
