#pragma once

#include <set>
#include <string>

namespace Vrumble {

/// Every scene, mode and window that the designer data has, so that a new one can't be forgotten. A window is a class
/// derived from BaseWindow, or one whose name ends in "Window", "Popup" or "Screen", that a template or scene uses.
class Checklist {
public:
    Checklist();

    /// Ticks off what is on the screen now.
    void Tick();
    /// A window on the screen that isn't ticked off; empty when there is none.
    std::string NewWindow() const;
    /// Whatever isn't ticked off is an error.
    void Close() const;

private:
    std::set<std::string> scenes, modes, windows;  ///< not seen yet
};

}  // namespace Vrumble
