#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Vrumble {

class MissionPresentor;

/// The menu's window around the mission browser. It always opens on the current mission.
class MissionMenu final : public NavigableWindow {
    DECLARE_TYPE(MissionMenu)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

protected:
    void OnShow() override;

private:
    Handle<MissionPresentor> presentor;
};

}  // namespace Vrumble
