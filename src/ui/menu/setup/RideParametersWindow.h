#pragma once

#include <vector>

#include "engine/events/Event.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/widgets/TabButtonPair.h"

namespace Vrumble {

class GameMode;
class Location;

/// Where the player chooses the place and the mode of the next ride, on two tabs. A choice closes it.
class RideParametersWindow final : public NavigableWindow {
    DECLARE_TYPE(RideParametersWindow)
public:
    void ShowMap() { ShowAt(mapIndex); }
    void ShowModes() { ShowAt(modesIndex); }
    OverlayOptions GetOverlayOptions() const override { return overlayOptions; }

    // Raised when it has closed. The profile has the choice by then.
    Event<Location&>& LocationSelected() { return locationSelected; }
    Event<GameMode&>& GameModeSelected() { return gameModeSelected; }

protected:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

private:
    void ShowAt(int index);
    void SwitchTab(int index);

    std::vector<TabButtonPair> tabButtonPairs;
    OverlayOptions overlayOptions = OverlayOptions::All;

    int mapIndex = 0;
    int modesIndex = 1;
    int selectedIndex = 0;
    Event<Location&> locationSelected;
    Event<GameMode&> gameModeSelected;
};

}  // namespace Vrumble
