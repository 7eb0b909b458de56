#pragma once

#include <cstdint>

#include "core/Vrumble.h"
#include "economy/kinds/WealthType.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// Boxes for watched adverts: one for each, the fifth a big one. Then the player has to wait for half a day.
class SponsorContent {
    DECLARE_RECORD(SponsorContent)

public:
    static constexpr int ViewsToBigBox = 5;
    static constexpr int RefreshTime = 12;  ///< hours

    /// An hour is shorter in developers' builds.
    static int SecondsInHour();

    /// Seconds until adverts count again.
    std::int64_t Cooldown() const;
    bool IsAdsAvailable() const { return Cooldown() == 0; }
    bool HasAvailableBox() const { return availableRewards > 0; }
    int CurrentViews() const { return viewsCount; }
    int AvailableRewards() const { return availableRewards; }

    /// An advert was watched to its end.
    void WatchingAdsSucceed();
    /// Takes a box, which the caller then gains. Null when there is none.
    WealthType::Box* GetBox();

    Event<>& BoxIssued() { return boxIssued; }
    Event<>& ViewsIncreased() { return viewsIncreased; }

private:
    std::int64_t lastChangingUnix = 0;  ///< when the last big box went, in seconds since 1970; 0 for never
    std::int32_t viewsCount = 0;        ///< since then
    std::int32_t availableRewards = 0;  ///< boxes that nobody has taken yet
    Event<> boxIssued;
    Event<> viewsIncreased;
};

}  // namespace Vrumble
