#pragma once

#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Vrumble {

/// Invites the player into the community.
class VkBanner final : public NavigableWindow {
    DECLARE_TYPE(VkBanner)

public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }
    void OpenVk();
};

}  // namespace Vrumble
