#pragma once

#include <cstdint>
#include <string>

#include "app/profile/OfferCache.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

/// One of the two places for an offer.
struct OfferData {
    DECLARE_RECORD(OfferData)

    std::string storeId;            ///< the offer's id; "" when the place is empty
    std::int64_t dueTime = 0;       ///< ticks, local time: the offer is over
    std::int64_t nextShowTime = 0;  ///< ticks, local time: the place may be shown again

    DateTime GetDueDate() const { return DateTime(dueTime); }
    DateTime GetNextShowDate() const { return DateTime(nextShowTime); }
    void SetDueDate(DateTime date) { dueTime = date.ticks; }
    void SetNextShowDate(DateTime date) { nextShowTime = date.ticks; }

    bool IsTimeOut() const { return DateTime::Now() >= GetDueDate(); }
    bool IsAvailableToShow() const { return DateTime::Now() >= GetNextShowDate(); }
    bool IsNotValid() const { return storeId.empty() || IsTimeOut(); }
};

/// The offers that the player has right now.
struct OfferInfo {
    DECLARE_RECORD(OfferInfo)

    static constexpr int kHoursBetwOffers = 72;

    OfferData firstOfferData;
    OfferData secondOfferData;
    std::int32_t totalShows = 0;

    static OfferCache& Cache() { return OfferCache::Current(); }
    static bool IsPurchased(const std::string& id) { return Cache().IsPurchased(id); }
    static void OnDisplayed(const std::string& id) { Cache().OnShowed(id); }
    static void OnPurchased(const std::string& id) { Cache().OnPurchased(id); }
    static void OnNewDayDidStart() { Cache().OnNewDayDidStart(); }

    /// When the offer in the first slot ends.
    DateTime DueTime() const { return firstOfferData.GetDueDate(); }
    /// Whether one of the two offers can be shown.
    bool IsAvailableToShow() const { return firstOfferData.IsAvailableToShow() || secondOfferData.IsAvailableToShow(); }
    static bool IsNotValid(const OfferData& data) { return IsPurchased(data.storeId) || data.IsNotValid(); }
    /// Whether one of the two offers isn't valid.
    bool IsNotValid() const { return IsNotValid(firstOfferData) || IsNotValid(secondOfferData); }
};

}  // namespace Vrumble
