#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class TextField;
}  // namespace Engine

namespace Vrumble {

/// Shortcuts for developers. In a player's build it removes itself.
class DeveloperWindow final : public NavigableWindow {
    DECLARE_TYPE(DeveloperWindow)

public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

    /// Gives the player as many vrumble points as the field says.
    void GainTyres();
    void SetLastDailyBonusClaimAsYesterday();
    void ResetDailyBonuses();

protected:
    void OnStart() override;

private:
    Handle<TextField> tyresInput;
};

}  // namespace Vrumble
