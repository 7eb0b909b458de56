/*
 * Counts watched adverts and hands out boxes for them. Each advert that counts adds a view and a
 * reward, and `GetBox` uses up one reward. A big box resets the views and starts the cooldown,
 * during which adverts add nothing.
 */
#include "economy/wallet/SponsorContent.h"

#include <algorithm>

#include "core/app/PlatformConditioned.h"
#include "core/formats/FormatHelper.h"

namespace Vrumble {

namespace {

std::int64_t Now() {
    return FormatHelper::DateTimeToUnix(DateTime::Now());
}

}  // namespace

DEFINE_TYPE(SponsorContent, FIELD_AS("Last Big Box Unix", lastChangingUnix) FIELD_AS("Views Count", viewsCount)
                                FIELD_AS("Available Rewards", availableRewards))

int SponsorContent::SecondsInHour() {
    return PlatformConditioned::IsDevBuild() ? 10 : 3600;
}

std::int64_t SponsorContent::Cooldown() const {
    const DateTime last = FormatHelper::UnixTimeStart + TimeSpan(lastChangingUnix * TimeSpan::TicksPerSecond);
    // A time from a wrong clock is ignored, so it can't make the player wait.
    if (lastChangingUnix <= 0 || last.IsFromWrongClock()) return 0;
    // The wait is 12 times 3600, or 43200 seconds, and 120 seconds in developers' builds.
    return std::max<std::int64_t>(0, lastChangingUnix + RefreshTime * SecondsInHour() - Now());
}

void SponsorContent::WatchingAdsSucceed() {
    if (!IsAdsAvailable()) return;
    ++viewsCount;
    ++availableRewards;
    viewsIncreased.Raise();
}

WealthType::Box* SponsorContent::GetBox() {
    if (!HasAvailableBox()) return nullptr;
    --availableRewards;
    // Checked after the reward is taken, so the big box comes last: with five views and two
    // rewards left, the first call gives a small box and the second the big one.
    const bool isBig = viewsCount >= ViewsToBigBox && !HasAvailableBox();
    if (isBig) {
        viewsCount = 0;
        lastChangingUnix = Now();
    }
    boxIssued.Raise();
    return isBig ? &WealthType::Box::BigAds : &WealthType::Box::SmallAds;
}

}  // namespace Vrumble
