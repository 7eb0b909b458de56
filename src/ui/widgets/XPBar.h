#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/buttons/MenuButton.h"

namespace Vrumble {

class LabeledIcon;
class ProgressbarWithText;

/// The player's level and the way to the next one. While a level's reward waits, it is full and has its alert.
class XPBar final : public MenuButton {
    DECLARE_TYPE(XPBar)
public:
    /// Does nothing for players who have no levels.
    void Refresh();

protected:
    void OnCreate() override;

private:
    Handle<ProgressbarWithText> progressbar;
    Handle<LabeledIcon> nextReward;  ///< at the end of the bar; may be missing
    bool useAnimation = false;       ///< only stored: the bar's template says how it moves
};

}  // namespace Vrumble
