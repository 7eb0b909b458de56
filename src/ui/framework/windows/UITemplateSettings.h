#pragma once

#include "core/settings/ScriptableSettings.h"

namespace Vrumble {

class DialogWindow;

/// The templates that windows of all kinds make copies of.
class UITemplateSettings final : public ScriptableSettings<UITemplateSettings> {
    DECLARE_TYPE(UITemplateSettings)
public:
    /// A template that contains a button.
    SceneObject* Overlay_CloseButton() const { return overlay_closeButton; }
    DialogWindow* OkDialogWindow() const;

    bool IsValid() const;

private:
    Handle<SceneObject> overlay_closeButton;
    Handle<DialogWindow> okDialogWindow;
};

}  // namespace Vrumble
