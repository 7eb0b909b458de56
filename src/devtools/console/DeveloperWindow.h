#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Engine {
class TextField;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// Shortcuts for developers. In a player's build it removes itself.
class DeveloperWindow final : public NavigableWindow {
    DECLARE_TYPE(DeveloperWindow)

public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

    /// Gives the player as many vrumble points as the field says.
    void GainTyres();
    void SetLastDailyBonusClaimAsYesterday();
    void ResetDailyBonuses();
    /// Packs the police and the weapons as they are into a bundle for the game server, and shows where it lies.
    void ExportSettings();

protected:
    void OnStart() override;

private:
    Handle<TextField> tyresInput;
    Handle<TextGUI> exportedFile;
};

}  // namespace Vrumble
