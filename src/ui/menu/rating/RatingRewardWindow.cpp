/*
 * Offers an unclaimed rating prize and pays it out on a click. TryOffer stores the rating and
 * shows the window, OnShow reads the prize from it, and Collect closes the window and claims.
 */
#include "ui/menu/rating/RatingRewardWindow.h"

#include <optional>

#include "core/base/WhileAlive.h"
#include "economy/display/RewardPreview.h"
#include "engine/base/Format.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(RatingRewardWindow, BASES(NavigableWindow) FIELDS(_overlayOptions, _placeText, _rewardLabel, _collectButton,
                                                              _placeLocalization, _placeFormat))

void RatingRewardWindow::OnInit() {
    AddToThis(
        ButtonExtensions::OnClickUseFadeDuration(_collectButton, WhileAlive(*this, &RatingRewardWindow::Collect)));
}

bool RatingRewardWindow::TryOffer(const RatingServicePointer& rating) {
    if (IsShowing() || !rating || !rating->HasUnclaimedReward()) return false;
    // Must come before the window is shown, because OnShow reads the prize from `service`.
    Assign(rating);
    ShowWithHighestPriority();
    return true;
}

void RatingRewardWindow::OnShow() {
    const std::optional<RatingRewardInfo> prize = service ? service->UnclaimedReward() : std::nullopt;
    if (!prize) {
        Console::Error("RatingRewardWindow: failed to show reward");
        // Waits a frame, so that the window doesn't hide in the middle of its own showing.
        return AddToThis(Streams::NextFrame().Subscribe([this](Unit) { Hide(); }));
    }
    _placeText->SetText(Format(_placeFormat, _placeLocalization.CurrentTranslation(), prize->place));
    _rewardLabel->Show(*RewardPreview::Of(prize->reward));
}

void RatingRewardWindow::Collect() {
    // The copy settles which rating pays out, even if another is assigned while the window hides.
    const RatingServicePointer rating = service;
    Hide();
    if (rating) RatingServiceExtensions::GainRewardIfHas(*rating);
}

}  // namespace Vrumble
