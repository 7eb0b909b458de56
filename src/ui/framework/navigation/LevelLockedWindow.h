#pragma once

#include "ui/framework/buttons/ComingSoonOptions.h"
#include "ui/framework/navigation/NavigableWindow.h"

namespace Vrumble {

class MenuButtonBase;

/// Base of the windows that open with a level's reward. Until then their menu button says with which level, or that the
/// reward waits.
class LevelLockedWindow : public NavigableWindow, public IComingSoon {
    DECLARE_TYPE(LevelLockedWindow)
public:
    ComingSoonOptions GetComingSoonOptions() override;
    void SetAssotiatedButton(MenuButtonBase* value) override;
    /// Brings the button up to date.
    void Refresh() override;

protected:
    LevelLockedWindow() = default;

    virtual int ShownOpenLevel() const { return GetOpenLevel(); }
    /// Called only while the window is available.
    virtual void ActualizeButton(MenuButtonBase&) {}

    /// {0} in its text is the level. Each window lists it among its own designer fields.
    ComingSoonOptions comingSoonOptions;

private:
    bool isLocked = false;  ///< as its button shows it
};

}  // namespace Vrumble
