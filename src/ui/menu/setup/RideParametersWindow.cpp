/*
 * Holds the tabs of the ride setup, shows one at a time and passes on the choice made in the map
 * or the modes. selectedIndex names the current tab even while the window is hidden. OnShow opens
 * that tab and OnHide closes them all, so the next show can start from it.
 */
#include "ui/menu/setup/RideParametersWindow.h"

#include "engine/scene/SceneObject.h"
#include "ride/GameMode.h"
#include "ui/menu/setup/MapView.h"
#include "ui/menu/setup/ModesView.h"
#include "world/locations/Location.h"

namespace Vrumble {

// After its tabs, which it hides.
DEFINE_TYPE(RideParametersWindow,
            BASES(NavigableWindow) FIELDS(tabButtonPairs, overlayOptions) CALLS(ShowMap, ShowModes) CREATION_ORDER(1))

void RideParametersWindow::OnCreate() {
    for (int i = 0; i < int(tabButtonPairs.size()); ++i) {
        const TabButtonPair& pair = tabButtonPairs[i];
        pair.SetSelected(false);
        AddToThis(pair.Button->Clicked().Subscribe([this, i] { SwitchTab(i); }));
        // The tab's type decides which index is remembered and which event is passed on.
        if (auto* map = dynamic_cast<MapView*>(pair.Tab.Get())) {
            mapIndex = i;
            AddToThis(map->LocationSelected().Subscribe([this](Location& location) {
                // The window hides first, so listeners can open something else after it.
                Hide();
                locationSelected.Raise(location);
            }));
        } else if (auto* modes = dynamic_cast<ModesView*>(pair.Tab.Get())) {
            modesIndex = i;
            AddToThis(modes->GameModeSelected().Subscribe([this](GameMode& mode) {
                Hide();
                gameModeSelected.Raise(mode);
            }));
        }
    }
}

void RideParametersWindow::ShowAt(int index) {
    if (IsShowing()) return SwitchTab(index);
    // Set before Show, because OnShow reads it to choose the tab.
    selectedIndex = index;
    Show();
}

void RideParametersWindow::SwitchTab(int index) {
    // A press on the open tab changes nothing.
    if (index == selectedIndex) return;
    tabButtonPairs[selectedIndex].SetSelected(false);
    selectedIndex = index;
    tabButtonPairs[selectedIndex].SetSelected(true);
}

void RideParametersWindow::OnShow() {
    tabButtonPairs.at(selectedIndex).SetSelected(true);
}

void RideParametersWindow::OnHide() {
    for (const TabButtonPair& pair : tabButtonPairs) pair.SetSelected(false);
}

}  // namespace Vrumble
