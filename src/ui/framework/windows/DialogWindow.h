#pragma once

#include <functional>

#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class TextGUI;

/// Asks the player something. The back key cancels it. It takes one answer each time it is shown.
class DialogWindow : public SimpleWindow {
    DECLARE_TYPE(DialogWindow)
public:
    /// Without a second action, the dialog keeps the one that it has.
    void Init(std::function<void()> primaryAction, std::function<void()> secondaryAction = nullptr);
    void InitAndShow(const std::string& message);
    void InitAndShow(std::function<void()> primaryAction, std::function<void()> secondaryAction = nullptr);

    // Both answers run their action and hide the dialog, unless it is hidden already.

    void Ok() { Answer(okAction); }
    void Cancel() { Answer(cancelAction); }

protected:
    /// Who overrides this calls it first.
    void OnCreate() override;

private:
    void Answer(std::function<void()> action);

    Handle<TextGUI> label;
    Handle<Button> okButton;
    Handle<Button> cancelButton;
    std::function<void()> okAction;
    std::function<void()> cancelAction;
    bool isAnswering = false;  ///< an action runs, and the dialog is still shown
};

}  // namespace Vrumble
