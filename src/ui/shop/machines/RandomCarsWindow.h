#pragma once

#include <vector>

#include "engine/scene/Handle.h"
#include "ui/framework/navigation/LevelLockedWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class Button;
class ScrollView;
}  // namespace Engine

namespace Vrumble {

class ArrayScroll;
class BaseScriptableReward;
class PriceIcon;
class ToymachineView;

/// A row of claw machines. A run is paid and its prize gained together, when the claw has lifted it; until that has
/// been shown, the window is locked.
class RandomCarsWindow final : public LevelLockedWindow {
    DECLARE_TYPE(RandomCarsWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::All; }

protected:
    void OnStart() override;
    void OnShow() override;
    int ShownOpenLevel() const override { return _openLevel; }

private:
    void SelectReached();
    void OnGetClicked();
    void OnAnimationEnded(ToymachineView& machine, BaseScriptableReward& reward);
    void SetLocked(bool value);

    Handle<Button> _getCarButton;
    Handle<PriceIcon> _priceLable;
    std::vector<Handle<ToymachineView>> _toymachines;
    Handle<ArrayScroll> _arrayScroll;
    Handle<ScrollView> _scrollRect;
    int _openLevel = 3;  ///< that its locked button names

    Handle<ToymachineView> _selectedToymachine;
    std::size_t reached = 0;  ///< the machine to which the row has been scrolled
    bool isLocked = false;
};

}  // namespace Vrumble
