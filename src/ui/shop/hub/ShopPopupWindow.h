#pragma once

#include <string>

#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Vrumble {

class DialogWindow;

/// Base of the shop's small windows, which come in front of the window that asked for them.
class ShopPopupWindow : public NavigableWindow {
    DECLARE_TYPE(ShopPopupWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return _overlayOptions; }

protected:
    ShopPopupWindow() = default;

private:
    /// Needs `ShowPrev`: otherwise it hides the window that asked, and that ends it.
    OverlayOptions _overlayOptions = OverlayOptions::ShowPrev;
};

/// Base of those that only say something. It comes and goes together with its dialog.
class ShopMessageWindow : public ShopPopupWindow {
    DECLARE_TYPE(ShopMessageWindow)
public:
    /// Opens this window with the text of that key.
    DialogWindow& ShowDialog_WithLocalizationKey(const std::string& key);

protected:
    ShopMessageWindow() = default;

    void OnHide() override;

private:
    Handle<DialogWindow> dialogWindow;  ///< made on first use when none is set
    Disposable dialogWatch;
};

}  // namespace Vrumble
