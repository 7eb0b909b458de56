#pragma once

#include <string>
#include <utility>

#include "core/localization/LocalizableString.h"
#include "engine/scene/Handle.h"
#include "scoring/rating/IRatingService.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/framework/views/IView.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class LabeledIcon;
class TextGUI;

/// Presents the prize of a rating's last period. Closing it without collecting leaves the prize for later.
class RatingRewardWindow final : public NavigableWindow, public IView<RatingServicePointer> {
    DECLARE_TYPE(RatingRewardWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return _overlayOptions; }
    const RatingServicePointer& Data() const override { return service; }
    void Assign(RatingServicePointer value) override { service = std::move(value); }

    /// Opens the window if that rating has a prize and the window isn't open already. Returns whether it did.
    bool TryOffer(const RatingServicePointer& rating);

protected:
    void OnInit() override;
    void OnShow() override;

private:
    void Collect();

    OverlayOptions _overlayOptions = OverlayOptions::None;
    Handle<TextGUI> _placeText;
    Handle<LabeledIcon> _rewardLabel;
    Handle<Button> _collectButton;
    LocalizableString _placeLocalization;
    std::string _placeFormat;  ///< {0} is the word for "place", {1} its number

    RatingServicePointer service;
};

}  // namespace Vrumble
