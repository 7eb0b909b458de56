/*
 * Offers a bonus on the ride's points in return for a rewarded advert. OnShow works out the bonus
 * and keeps it until the advert's result arrives, and HandleResult grants it only if the advert
 * was finished. The close button, the back command and every result end in Close, which hides the
 * window.
 */
#include "ui/ride/end/IncreaseVrumblePointsWindow.h"

#include <algorithm>
#include <cmath>

#include "app/abtests/AbWrappers.h"
#include "app/adverts/Ads.h"
#include "core/base/WhileAlive.h"
#include "core/formats/FormatHelper.h"
#include "economy/offers/OfferConditions.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ride/PlayerCrash.h"
#include "scoring/sheets/Score.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

using ScoreSystem::Score;

DEFINE_TYPE(IncreaseVrumblePointsWindow,
            BASES(SimpleWindow) FIELDS(minValue, header, vrumblePointsValue, vrumblePointsCoeff, watchButton,
                                       closeButton, pointsIcon, bucksIcon, pointsHeader, bucksHeader))

namespace {

struct Pair {
    std::int64_t points;  ///< up to there
    float multiplier;
};
// Must stay sorted by points for the binary search in GetActualMultiplier. The last entry is also
// the upper limit in IsAvailable.
constexpr Pair Pairs[] = {{5000, 1}, {10000, 0.7f}, {15000, 0.5f}};

}  // namespace

bool IncreaseVrumblePointsWindow::IsAvailable(std::int64_t points) const {
    // With the default minimum the offer is open from 1000 to 15000 points, both included.
    return points >= minValue && points <= std::end(Pairs)[-1].points && !OfferConditions::ShouldShow_AfterCrashOffer &&
           AbWrappers::fuel_vs_interstitial::AllowSPBonusWindow();
}

float IncreaseVrumblePointsWindow::GetActualMultiplier(std::int64_t points) {
    // Takes the first entry that is not below the points: 5000 gives 1, 5001 gives 0.7, and 15000
    // gives 0.5. Above the table the last multiplier holds.
    const auto* found = std::ranges::lower_bound(Pairs, points, {}, &Pair::points);
    return found == std::end(Pairs) ? found[-1].multiplier : found->multiplier;
}

void IncreaseVrumblePointsWindow::OnInit() {
    // Chooses the icon and the header together, so that they name the same thing.
    const bool arePoints = AbWrappers::casual_mode::AllowVrumblePoints();
    pointsIcon->SetEnabled(arePoints);
    bucksIcon->SetEnabled(!arePoints);
    header->SetText((arePoints ? pointsHeader : bucksHeader).GetLocalized());
    AddToThis(
        ButtonExtensions::OnClickUseFadeDuration(watchButton, WhileAlive(*this, &IncreaseVrumblePointsWindow::Watch)));
    AddToThis(
        ButtonExtensions::OnClickUseFadeDuration(closeButton, WhileAlive(*this, &IncreaseVrumblePointsWindow::Close)));
    AddToThis(NavInputHandler::ObserveEveryBackCommand().Subscribe([this](Unit) { Close(); }));
}

void IncreaseVrumblePointsWindow::OnShow() {
    const std::int64_t points = Score::CurrentGame().VrumblePoints();
    const float multiplier = GetActualMultiplier(points);
    // Rounded to a whole number: 8000 points at 0.7 give a bonus of 5600, so the window shows a
    // total of 13600 and a coefficient of 1.7.
    bonus = std::llrint(multiplier * float(points));
    vrumblePointsValue->SetText(FormatHelper::GetPrettyNumber(points + bonus));
    vrumblePointsCoeff->SetText("X" + ToText(multiplier + 1));
}

void IncreaseVrumblePointsWindow::Watch() {
    // A window that is no longer showing starts no advert.
    if (IsShowing())
        Ads::ShowRewarded_SP(WhileAlive(*this, &IncreaseVrumblePointsWindow::HandleResult), "vrumble_points_bonus_ads");
}

void IncreaseVrumblePointsWindow::HandleResult(ShowResult result) {
    // The bonus is taken out as it is read, so another result before the next OnShow would gain 0.
    const std::int64_t gained = std::exchange(bonus, 0);
    if (result == ShowResult::Finished) {
        // The gain comes before the payment, so that the score holds the bonus by then.
        Score::GainVrumblePoints("ads_bonus", gained, true);
        PlayerCrash::PayAndSendPoints();
    }
    // Also after an advert that was not finished: the offer is made once, and hiding lets
    // EndgameWindows end the ride.
    Close();
}

void IncreaseVrumblePointsWindow::Close() {
    ViewExtensions::Hide(this);
}

}  // namespace Vrumble
