#pragma once

#include <functional>

#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class Button;
}

namespace Vrumble {

/// Lies over all windows of its scene: the ways back and home, and the player's money. Each window says what of it is
/// shown. A scene has one; a second one goes away at once.
class NavigationOverlay final : public SimpleWindow {
    DECLARE_TYPE(NavigationOverlay)
public:
    static NavigationOverlay* Current();

    void Back();
    void Home();
    /// Clears the screen.
    void HideWithMain();
    void ApplyOptions(OverlayOptions options);

    /// As long as the view is shown in front of the current window, the back key doesn't navigate beneath it. Ends with
    /// the component, or with what this returns. Refuses what is no view.
    static Disposable RegisterBlockerView(Component* component);
    /// Whether such a view covers the current window at the centre of the screen.
    static bool CheckHasBlockers();
    /// Lets the back key close a window that no overlay leads back from, as in a ride's scene. What covers the window
    /// is closed first.
    static void CloseByBackKey(SimpleWindow& window, std::function<void()> close);

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    bool AllowsBackKey();

    Handle<Button> backBtn;
    Handle<Button> homeBtn;
    Handle<SimpleWindow> moneyBar;
    bool goesBack = false;  ///< decided before anybody hears of the press
};

}  // namespace Vrumble
