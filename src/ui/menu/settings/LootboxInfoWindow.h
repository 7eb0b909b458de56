#pragma once

#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"

namespace Vrumble {

/// What the boxes may hold. The `BoxPreview`s of its template read that from the boxes themselves.
class LootboxInfoWindow final : public NavigableWindow {
    DECLARE_TYPE(LootboxInfoWindow)

public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::Both; }

protected:
    void OnShow() override;
};

}  // namespace Vrumble
