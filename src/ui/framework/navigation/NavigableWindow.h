#pragma once

#include <vector>

#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/framework/windows/EventableWindow.h"

namespace Vrumble {

class MenuButtonBase;
class NavigationOverlay;

/// A full-screen window that players open, leave and come back to. The opened ones form a history with the current one
/// on top; the main window is home. All of this lasts as long as the scene's overlay, and needs one: without it a
/// window only shows and hides.
class NavigableWindow : public EventableWindow {
    DECLARE_TYPE(NavigableWindow)
public:
    /// Opens the window as the next one.
    void Show();
    /// Shows the window in front of its siblings.
    void ShowWithHighestPriority();
    /// Goes back when it is the current window.
    void Hide();

    virtual OverlayOptions GetOverlayOptions() const = 0;
    /// Whether the player has got far enough to open it.
    virtual bool IsAvailable() const { return IsWindowAvailable(GetType()); }
    /// The button of the main menu that opens it.
    virtual MenuButtonBase* AssotiatedButton() const;
    virtual void SetAssotiatedButton(MenuButtonBase* value);
    /// Called when the player has come back to the window.
    virtual void Refresh() {}

    /// Makes it the home of this scene. Nothing is shown or hidden.
    void SetAsMain();
    /// The level at which it opens, counted from 1: of the missions, else of the timeline. 0 when neither opens it.
    int GetOpenLevel() const;

    static NavigationOverlay* Overlay();
    static NavigableWindow* Main();
    /// The window on top of the history; null when that is gone or there is none.
    static NavigableWindow* Current();
    static const std::vector<Handle<NavigableWindow>>& History();

    /// Hides the current window, unless the next one lets it be seen. Pop-ups over it are closed for good.
    static void OpenNextWindow(NavigableWindow* next);
    /// Shows the window before, or the main one, and then hides the current one.
    static void OpenPrevWindow();
    static void OpenHomeWindow();
    /// Hides and forgets all that was opened. Returns the main window.
    static NavigableWindow* PullHomeWindow();
    /// Takes the topmost living window off the history; without one, does what `PullHomeWindow` does.
    static NavigableWindow* PullPrevWindow();
    static void HideCurrentWindow();

    static void ApplyOptions(OverlayOptions options);
    static void RegisterOverlay(NavigationOverlay& overlay);

    template <class T>
    static bool IsWindowAvailable() {
        return IsWindowAvailable(TypeOf<T>());
    }
    static bool IsWindowAvailable(const TypeInfo& type);
    // See WindowUnlocks.
    static bool IsWindowOpenedInTimeline(const std::string& name);
    static int GetLevelInTimeline(const std::string& name);
    static int GetLevelInMissions(const std::string& name);

protected:
    NavigableWindow() = default;

    // The following functions pass all navigation by.

    void InternalShow();
    void IntenalHide();

private:
    /// Closes the pop-ups, and hides the window under them.
    static void LeaveCurrentWindows();

    Handle<MenuButtonBase> assotiatedButton;
};

}  // namespace Vrumble
