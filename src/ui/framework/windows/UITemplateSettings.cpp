/*
 * Gives out the shared window templates and tells whether they are complete.
 */
#include "ui/framework/windows/UITemplateSettings.h"

#include "engine/ui/controls/Button.h"
#include "ui/framework/windows/DialogWindow.h"

namespace Vrumble {

DEFINE_TYPE(UITemplateSettings,
            BASES(ScriptableSettings<UITemplateSettings>) FIELDS(overlay_closeButton, okDialogWindow))

DialogWindow* UITemplateSettings::OkDialogWindow() const {
    return okDialogWindow;
}

// The handle is tested before it is searched, so an empty one gives false.
bool UITemplateSettings::IsValid() const {
    return overlay_closeButton && overlay_closeButton->GetInChildren<Button>(true) && okDialogWindow;
}

}  // namespace Vrumble
