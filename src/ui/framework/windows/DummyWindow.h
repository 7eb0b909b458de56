#pragma once

#include "ui/framework/navigation/NavigableWindow.h"

namespace Engine {
class Button;
}

namespace Vrumble {

/// Stands in for a window that isn't built yet. Its menu button says so.
class DummyWindow : public NavigableWindow {
    DECLARE_TYPE(DummyWindow)
public:
    std::string WindowName() const override { return "DummyWindow"; }
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::ShowPrev; }
    using NavigableWindow::AssotiatedButton;
    void SetAssotiatedButton(MenuButtonBase* value) override;

protected:
    void OnStart() override;

private:
    Handle<Button> closeBtn;
};

}  // namespace Vrumble
