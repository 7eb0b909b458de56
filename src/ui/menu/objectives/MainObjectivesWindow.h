#pragma once

#include <vector>

#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/widgets/TabButtonPair.h"

namespace Engine {
class CanvasGroup;
}

namespace Vrumble {

class LabeledIcon;
class MenuButtonBase;

/// The player's recurring goals, one tab for each. Its menu button has an alert while something can be collected.
class MainObjectivesWindow final : public NavigableWindow {
    DECLARE_TYPE(MainObjectivesWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return overlayOptions; }
    void SetAssotiatedButton(MenuButtonBase* value) override;
    void ActualizeButton();

    /// Opens the window on the calendar.
    void ShowDailyBonuses();
    void OnButtonClicked(const TabButtonPair& pair);

    /// The first pair whose tab is a T; an empty pair when there is none.
    template <class T>
    TabButtonPair FindTabWithButton() const {
        for (const TabButtonPair& pair : tabButtonPairs)
            if (dynamic_cast<T*>(pair.Tab.Get())) return pair;
        return {};
    }
    template <class T>
    T* FindTab() const {
        return dynamic_cast<T*>(FindTabWithButton<T>().Tab.Get());
    }

protected:
    void OnCreate() override;
    void OnShow() override { SetOpen(true); }
    void OnHide() override { SetOpen(false); }
    void OnDisposed() override { watchingMission.Dispose(); }

private:
    void SetOpen(bool isOpen);
    void SetCurrentTabShown(bool isShown);
    void WatchDailyMission();

    OverlayOptions overlayOptions = OverlayOptions::All;
    std::vector<TabButtonPair> tabButtonPairs;  ///< at least one
    Handle<CanvasGroup> canvasGroup;
    Handle<LabeledIcon> header;  ///< repeats the chosen tab's icon and caption

    std::size_t selectedIndex = 0;
    DisposableSet watchingMission;
};

}  // namespace Vrumble
